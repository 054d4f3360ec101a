#pragma once

#include <vector>

#include "engine/assets/Record.h"
#include "framework/core/SpritePack.h"

namespace framework {

// The pictures that players or clans choose from.
class PredefinedIconsContainer : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    SpritePack DefaultIcon;  // until one is chosen
    std::vector<SpritePack> icons;

    int Count() const { return static_cast<int>(icons.size()); }
    const SpritePack& GetIconByIndexOrDefault(int index) const;
};

}  // namespace framework
