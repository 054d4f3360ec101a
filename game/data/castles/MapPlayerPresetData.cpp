#include "game/data/castles/MapPlayerPresetData.h"

#include "engine/base/Error.h"

namespace game {

void MapPlayerPresetData::Describe(engine::Archive& archive) { archive("mapPresetList", MapPresetList); }

const MapPlayerPreset& MapPlayerPresetData::Find(int id) const {
    for (const auto& preset : MapPresetList)
        if (preset->Id == id)
            return *preset;
    throw engine::Error("Can't find map players preset with id: " + std::to_string(id));
}

}  // namespace game
