#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Record.h"

namespace framework {

// Where the pictures of each family of canvases lie.
class GraphicSettings : public engine::Record {
public:
    class Entry {
    public:
        void Describe(engine::Archive& archive);

        std::string key;                // of the family
        std::string searchPath;         // below which they are drawn
        bool addressableGroup = false;  // they come one by one, by their address
        std::string addressTemplate;    // with {0} for the name
        std::string groupName, startAddress;
    };

    void Describe(engine::Archive& archive) override;

    bool showSprites = false;
    std::vector<Entry> entries;

    const Entry* GetEntry(std::string_view key) const;  // none: nobody has said
};

}  // namespace framework
