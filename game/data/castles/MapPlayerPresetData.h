/*
 * A record that holds the player presets and finds one by its id.
 */
#pragma once

#include <vector>

#include "engine/assets/Record.h"
#include "game/data/castles/MapPlayerPreset.h"

namespace game {

class MapPlayerPresetData : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    bool Has(int id) const;
    // Throws engine::Error if no preset has this id.
    const MapPlayerPreset& Find(int id) const;

    std::vector<engine::Asset<MapPlayerPreset>> MapPresetList;
};

}  // namespace game
