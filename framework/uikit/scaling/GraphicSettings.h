#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Record.h"

namespace framework {

class GraphicSettings : public engine::Record {
public:
    class Entry {
    public:
        void Describe(engine::Archive& archive);

        std::string key;
        std::string searchPath;         // the folder of the original pictures
        bool addressableGroup = false;  // true: each picture has its own address
        std::string addressTemplate;    // {0} stands for the picture's name
        std::string groupName, startAddress;
    };

    void Describe(engine::Archive& archive) override;

    bool showSprites = false;
    std::vector<Entry> entries;

    const Entry* GetEntry(std::string_view key) const;
};

}  // namespace framework
