/*
 * Looks up player presets by id in a linear search through the list that the archive fills.
 */
#include "game/data/castles/MapPlayerPresetData.h"

#include <algorithm>

#include "engine/base/Error.h"

namespace game {

void MapPlayerPresetData::Describe(engine::Archive& archive) { archive("mapPresetList", MapPresetList); }

bool MapPlayerPresetData::Has(int id) const {
    return std::ranges::any_of(MapPresetList, [id](const auto& preset) { return preset->Id == id; });
}

const MapPlayerPreset& MapPlayerPresetData::Find(int id) const {
    // With duplicate ids, the first in the list wins.
    for (const auto& preset : MapPresetList)
        if (preset->Id == id)
            return *preset;
    // Callers that can't be sure of the id ask Has first.
    throw engine::Error("Can't find map players preset with id: " + std::to_string(id));
}

}  // namespace game
