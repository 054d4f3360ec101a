#include "game/data/castles/CastlesConfig.h"

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/base/Faults.h"
#include "framework/backend/content/LayOver.h"
#include "game/common/P.h"
#include "game/data/Config.h"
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
    engine::Faults faults;
    faults.NotEmpty("meta_castles", MetaCastles);
    faults.NotEmpty("arenas", Arenas);
    for (const auto& [name, castles] :
         {std::pair("meta_castles", &MetaCastles), {"arenas", &Arenas}, {"tutorials", &Tutorials}})
        for (std::size_t i = 0; i < castles->size(); ++i) {
            const MetaCastle& castle = (*castles)[i];
            const std::string field = engine::Faults::At(name, i);
            if (!MainGameData::Get().MapPlayerPresetData->Has(castle.SpawnPresetId))
                faults.Say(field + ".spawn_preset_id", "one of MapPlayerPresets.json",
                           std::to_string(castle.SpawnPresetId));
            if (!engine::Assets::Get().Exists(castle.Map()))
                faults.Say(field + ".id_map", "a map in templates/maps", std::to_string(castle.MapId));
            for (const std::int64_t chest : {castle.ChestId, castle.MetaChestId})
                if (chest > 0 && !P::Get().config->FindChest(chest))
                    faults.Say(field + ".chest_id", "a chest of config.json", std::to_string(chest));
        }
    faults.Throw();
}

void CastlesConfig::LayOver(const CastlesConfig& shipped) {
    framework::LayOver(MetaCastles, shipped.MetaCastles, &MetaCastle::Id);
    framework::LayOver(Arenas, shipped.Arenas, &MetaCastle::Id);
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
