#include "game/data/castles/CastlesConfig.h"

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/base/Error.h"
#include "game/data/MainGameData.h"

namespace game {

void RewardUnit::Describe(engine::Archive& archive) { archive("id_unit", IdUnit)("count_cards", CountCards); }

void RewriteLevel::Describe(engine::Archive& archive) { archive("id", Id)("level", Level); }

void Lord::Describe(engine::Archive& archive) { archive("name_key", NameKey)("avatar_id", AvatarId); }

void MetaCastle::Describe(engine::Archive& archive) {
    archive("id", Id)("id_map", MapId)("spawn_preset_id", SpawnPresetId)("spawn_order", SpawnOrder)("type", Type)(
        "location_id", LocationId)("meta_castle_level", MetaCastleLevel)("description_key", DescriptionKey)(
        "end_target", EndTarget)("start_money_player", StartMoneyPlayer)("start_money_ai", StartMoneyAI)(
        "caves_capacity", CavesCapacity)("units", Units)("towers_model", TowersModel)("lords", Lords)(
        "level_units", LevelUnits)("rewrite_level_unit", RewriteLevelUnits)(
        "not_spawn_from_left_panel", NotSpawnFromLeftPanel)("wave_to_open", WaveToOpen)("reward_gold", RewardGold)(
        "reward_crystal", RewardCrystal)("reward_perk", RewardPerk)("reward_bp_experience", BattlePassExperience)(
        "reward_units", RewardUnits)("chest_id", ChestId)("meta_chest_id", MetaChestId)("map_countdown", MapCountdown);
}

void CastlesConfig::Describe(engine::Archive& archive) {
    archive("meta_castles", MetaCastles)("arenas", Arenas)("tutorials", Tutorials);
}

void CastlesConfig::Check() const {
    if (MetaCastles.empty())
        throw engine::Error("castles.json: meta_castles is empty");
    if (Arenas.empty())
        throw engine::Error("castles.json: arenas is empty");
    for (const auto* castles : {&MetaCastles, &Arenas, &Tutorials})
        for (const MetaCastle& castle : *castles)
            try {
                MainGameData::Get().MapPlayerPresetData->Find(castle.SpawnPresetId);
                if (!engine::Assets::Get().Exists(castle.Map()))
                    throw engine::Error("there is no " + castle.Map());
            } catch (const engine::Error& error) {
                throw engine::Error("castles.json: castle " + std::to_string(castle.Id) + ": " + error.what());
            }
}

const std::vector<MetaCastle>& CastlesConfig::GetConfigsByType(CastleConfigType configType) const {
    switch (configType) {
        case CastleConfigType::Campaign:
            return MetaCastles;
        case CastleConfigType::Tutorial:
            return Tutorials;
        default:
            return Arenas;
    }
}

}  // namespace game
