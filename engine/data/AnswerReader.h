#pragma once

#include "engine/data/JsonArchive.h"

namespace engine {

// Reads the answers of services. It converts values where possible, so that one unexpected field doesn't spoil the
// whole answer. An answer of the wrong kind, such as a text instead of an object, is refused.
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
