#include "tools/checks/CastlesCheck.h"

#include <algorithm>
#include <set>

#include "engine/assets/Assets.h"
#include "engine/objects/Template.h"
#include "game/arena/ArenaConfig.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/players/targets/IEndTarget.h"

namespace tools {

using namespace game;

void CastlesCheck::Run() {
    CheckCastles();
    CheckArena();
    CheckCampaign();
}

void CastlesCheck::CheckCastles() {
    file = "castles.json";
    const CastlesConfig& castles = *P::Get().castlesConfig;
    CheckRecord(castles);
    for (const auto& [name, list] : {std::pair("meta_castles", &castles.MetaCastles),
                                     {"arenas", &castles.Arenas},
                                     {"tutorials", &castles.Tutorials}}) {
        std::set<std::int64_t> ids;
        for (std::size_t i = 0; i < list->size(); ++i) {
            const MetaCastle& castle = (*list)[i];
            const std::string field = At(name, i);
            Unique(ids, castle.Id, field + ".id");
            CheckText(castle.DescriptionKey, field + ".description_key");
            CheckAsset<engine::Template>(castle.Map(), field + ".id_map");
            if (castle.EndTarget.empty())
                Say(field + ".end_target", "a battle needs a goal");
            for (const std::string& target : castle.EndTarget)
                if (!Knows<IEndTarget>(target.substr(0, target.find(':'))))
                    Say(field + ".end_target", "there is no goal " + target + "; known: " +
                                                   engine::Listed(engine::Classes::Get().Names(typeid(IEndTarget))));
            for (const auto* ofOpponent : {&castle.Units, &castle.TowersModel, &castle.NotSpawnFromLeftPanel})
                for (const std::int64_t id : *ofOpponent)
                    CheckUnitId(id, field + ".units");
            for (const RewardUnit& reward : castle.RewardUnits)
                CheckCards(reward, field + ".reward_units");
            for (const RewriteLevel& level : castle.RewriteLevelUnits)
                CheckUnitId(level.Id, field + ".rewrite_level_unit");
        }
    }
}

// A reward must contain enough cards to unlock the unit, because players who bought the campaign early have no cards of
// this unit yet.
void CastlesCheck::CheckCards(const RewardUnit& reward, const std::string& field) {
    CheckUnitId(reward.IdUnit, field);
    const auto* unit = MainGameData::Get().FindUnitOrBuildingModelById(static_cast<int>(reward.IdUnit));
    const PropertyData* opens = unit ? FindProperty(unit->upgradableParam, UpgradableParam::ShardsToOpen) : nullptr;
    if (opens && reward.CountCards < opens->GetValueInt())
        Say(field,
            unit->name + " opens with " + opens->value + " cards, not with " + std::to_string(reward.CountCards));
}

void CastlesCheck::CheckArena() {
    file = "arena_defaults.json";
    CheckRecord(*P::Get().arenaConfig);
    const auto& leagues = P::Get().arenaConfig->LeaguesNormal;
    for (std::size_t i = 0; i < leagues.size(); ++i) {
        const ArenaProgress& league = leagues[i];
        const std::string field = At("leagues", i);
        for (const std::int64_t chest : {league.WoodChest, league.SilverChest, league.GoldChest, league.AdsChest,
                                         league.FreeChest, league.SubscribeChest, league.RealChest})
            if (!P::Get().config->FindChest(chest))
                Say(field, "there is no chest " + std::to_string(chest));
        for (const std::int64_t id : league.IdArenaCastle)
            if (std::ranges::find(P::Get().castlesConfig->Arenas, id, &MetaCastle::Id) ==
                P::Get().castlesConfig->Arenas.end())
                Say(field + ".id_arena_castle", "castles.json has no arena " + std::to_string(id));
        if (std::ranges::none_of(MainGameData::Get().fsmWeightsPresets,
                                 [&](const auto& preset) { return preset->id == league.fsmWeightsPresetId; }))
            Say(field + ".fsm_weights_preset_id", "records/fsm_weights has none of this id");
        CheckText("PVP_ARENA_LEAGUE_NAME_" + std::to_string(league.League), field);
    }
    // A new league would have no pictures, and players would fall out of a missing one.
    if (const std::size_t known = MainGameData::Get().arenaViewConfiguration->LeagueViewConfigurations.size();
        leagues.size() != known)
        Say("leagues", "expected " + std::to_string(known) + " like in records/ArenaView, found " +
                           std::to_string(leagues.size()));
}

void CastlesCheck::CheckCampaign() {
    file = "CastleGraph.json";
    std::set<std::int64_t> known, opened, shown;
    for (const MetaCastle& castle : P::Get().castlesConfig->MetaCastles)
        known.insert(castle.Id);
    for (const auto& location : MainGameData::Get().castleGraph->LocationDatas) {
        CheckText(location.nameKey, "nameKey");
        if (!engine::Assets::Get().Exists(location.asset))
            Say("asset", "there is no \"" + location.asset + "\"");
        for (const auto& castle : location.castles) {
            Unique(shown, castle.idCastle, "idCastle");
            opened.insert(castle.openCastlesId.begin(), castle.openCastlesId.end());
        }
    }
    for (const std::int64_t id : shown)
        if (!known.contains(id))
            Say("idCastle", "castles.json has no castle " + std::to_string(id));
    for (const std::int64_t id : opened)
        if (!shown.contains(id))
            Say("openCastlesId", "there is no castle " + std::to_string(id));
    int starts = 0;
    for (const std::int64_t id : known)
        if (!shown.contains(id))
            Say("", "shows no castle " + std::to_string(id) + " of castles.json");
        else if (!opened.contains(id))
            ++starts;
    if (starts != 1)
        Say("openCastlesId", "one castle must be open from the start, found " + std::to_string(starts));
}

}  // namespace tools
