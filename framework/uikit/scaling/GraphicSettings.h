#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Record.h"

namespace framework {

// Knows where the pictures of each family of canvases are (see UICache).
class GraphicSettings : public engine::Record {
public:
    class Entry {
    public:
        void Describe(engine::Archive& archive);

        std::string key;                // the family's key
        std::string searchPath;         // the folder of the original pictures
        bool addressableGroup = false;  // true: each picture is loaded separately by its address
        std::string addressTemplate;    // the address, with {0} in place of the name
        std::string groupName, startAddress;
    };

    void Describe(engine::Archive& archive) override;

    bool showSprites = false;
    std::vector<Entry> entries;

    const Entry* GetEntry(std::string_view key) const;  // null if the family has no entry
};

}  // namespace framework
