#pragma once

#include "engine/data/JsonArchive.h"

namespace engine {

// Reads files that people write by hand. If a file contains a member that no Describe function reads, it is probably
// mistyped, and an error is logged.
class StrictReader : public JsonReader {
public:
    StrictReader(JsonView tree, std::string_view source, std::string path = {});

    bool Enter(std::string_view name) override;
    void Leave() override;
    std::size_t Keys(std::size_t now) override;
    void Item(std::size_t index, std::string& key) override;
    void Tree(Json& value) override;

    void Passes(std::string_view name) { asked.emplace_back(name); }  // accepts a member that other code reads
    void Finish() const;  // reports unknown members; call it after reading the whole tree

private:
    struct Level {
        std::size_t firstAsked;
        bool acceptsAnyName = false;
    };

    std::vector<std::string> asked;
    std::vector<Level> levels{{0}};
};

}  // namespace engine
