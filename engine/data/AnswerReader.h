#pragma once

#include "engine/data/JsonArchive.h"

namespace engine {

// Reads what services answer, leniently as JsonView converts: one odd field never takes the whole answer from the
// player. Only an answer that is no object, where one is asked for, is none.
class AnswerReader : public JsonReader {
public:
    using JsonReader::JsonReader;

    bool Enter(std::string_view name) override;
    std::size_t Items(std::size_t now) override;
    std::size_t Keys(std::size_t now) override;
    void Value(bool& value) override;
    void Value(std::int64_t& value) override;
    void Value(double& value) override;
    void Value(std::string& value) override;
    void Misfit(const std::string& why) const override { Warn(why); }
};

}  // namespace engine
