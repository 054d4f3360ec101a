/*
 * A record of icon packs found by their position, with one pack for positions outside the list.
 */
#pragma once

#include <vector>

#include "engine/assets/Record.h"
#include "framework/core/SpritePack.h"

namespace framework {

class PredefinedIconsContainer : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    // Returned as an int so that comparisons with a signed index stay signed.
    int Count() const { return static_cast<int>(icons.size()); }
    const SpritePack& GetIconByIndexOrDefault(int index) const;

    SpritePack defaultIcon;
    std::vector<SpritePack> icons;
};

}  // namespace framework
