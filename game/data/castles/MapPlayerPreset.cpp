/*
 * Describes the seats of a battle preset to an archive, counts their teams and finds the state
 * graph for a computer player on a seat.
 */
#include "game/data/castles/MapPlayerPreset.h"

#include <set>

#include "engine/base/Random.h"
#include "game/data/MainGameData.h"

namespace game {

void MapPlayerPreset::Player::Describe(engine::Archive& archive) {
    archive("teamNumber", TeamNumber)("onlyBot", OnlyBot)("arenaConfigBot", arenaConfigBot)(
        "fsmWeightsPreset", fsmWeightsPreset)("fsmList", fsmList)("mapSpawnPreset", MapSpawnPreset);
}

engine::Asset<FsmData> MapPlayerPreset::Player::TryGetFsmData(int arenaWeightsPresetId) const {
    // An arena preset with a matching id comes first. Without a match the search goes on to the
    // seat's own preset, then to fsmList.
    if (arenaConfigBot)
        for (const auto& preset : MainGameData::Get().fsmWeightsPresets)
            if (preset->id == arenaWeightsPresetId)
                return preset->GetFsmWithWeights();
    if (fsmWeightsPreset)
        return fsmWeightsPreset->GetFsmWithWeights();
    if (fsmList.empty())
        return {};
    // Range leaves out its upper bound, so a list of 3 gives an index from 0 to 2.
    return LoadFsm(fsmList[engine::Random::Get().Range(0, static_cast<int>(fsmList.size()))]);
}

void MapPlayerPreset::Describe(engine::Archive& archive) { archive("id", Id)("playerPresets", PlayerPresets); }

int MapPlayerPreset::GetTeamsCount() const {
    // The set counts a team once: seats of Team1, Team1 and Neutrals give 2.
    std::set<TeamNumber> teams;
    for (const Player& player : PlayerPresets)
        teams.insert(player.TeamNumber);
    return static_cast<int>(teams.size());
}

}  // namespace game
