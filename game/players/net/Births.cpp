#include "game/players/net/Births.h"

#include <algorithm>

#include "game/battle/Member.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/SpawnPointWavesData.h"
#include "game/players/PlayerController.h"
#include "game/units/UpgradeWorker.h"

namespace game {

int Births::SquadSize(const PlayerController& player, const ModelSpawnMapObject& model) {
    const PropertyData& count =
        player.UpgradeWorker()->GetPropertyDataByName(model.idObject, UpgradableParam::CountUnits);
    return std::max(count.GetValueInt(), 1);
}

bool Births::IsGift(const ModelSpawnMapObject& model, int spawnId, engine::Vec2 place) {
    constexpr float near = 8;  // map units; a mine doesn't stand exactly on its site
    const auto& preset = player.Member->MapSpawnPreset->listPreset;
    for (std::size_t i = 0; i < preset.size(); ++i)
        if (player.PresetSpawnId(i) == spawnId) {
            const bool isIt = MainGameData::Get().GetModelFromName(preset[i].spawnMapObjectName) == &model &&
                              engine::Distance(preset[i].position, place) < near;
            if (isIt)
                Unpack(model, preset[i]);
            return isIt;
        }
    int& left = gifts[model.idObject];
    return left > 0 && left-- > 0;
}

void Births::Unpack(const ModelSpawnMapObject& model, const MapSpawnPreset::DefaultSpawnPreset& entry) {
    gifts[model.idObject] += SquadSize(player, model) - 1;
    for (const PropertyData& property : entry.upgradableParam) {
        if (const auto* goal = property.GetCustomObject<ModelSpawnMapObject>())
            ++gifts[goal->idObject];
        if (const auto* gate = property.GetCustomObject<SpawnPointWavesData>())
            for (const Wave& wave : gate->waves)
                for (const UnitWaveDesc& units : wave.units)
                    if (const auto* unit = dynamic_cast<const ModelSpawnMapObject*>(
                            MainGameData::Get().GetModelFromName(units.unitModel)))
                        gifts[unit->idObject] += units.count * SquadSize(player, *unit);
    }
}

}  // namespace game
