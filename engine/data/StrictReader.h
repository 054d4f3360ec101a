#pragma once

#include "engine/data/JsonArchive.h"

namespace engine {

// Reads what people write by hand: a member that no Describe asks for is mistyped, and logged as an error.
class StrictReader : public JsonReader {
public:
    StrictReader(JsonView tree, std::string_view source, std::string path = {});

    bool Enter(std::string_view name) override;
    void Leave() override;
    std::size_t Keys(std::size_t now) override;
    void Item(std::size_t index, std::string& key) override;
    void Tree(Json& value) override;

    void Passes(std::string_view name) { asked.emplace_back(name); }  // somebody else reads this member
    void Finish() const;  // when all of the tree was read; what lies deeper was looked at by then

private:
    struct Level {
        std::size_t firstAsked;
        bool isWhole = false;  // any member will do
    };

    std::vector<std::string> asked;  // names, of the levels one after the other
    std::vector<Level> levels{{0}};
};

}  // namespace engine
