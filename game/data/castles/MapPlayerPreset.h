#pragma once

#include <vector>

#include "engine/assets/Record.h"
#include "engine/base/Archive.h"
#include "game/data/FsmWeightsPreset.h"
#include "game/data/castles/MapSpawnPreset.h"
#include "game/data/units/ObjectNameSerialize.h"

namespace game {

enum class TeamNumber { Team1, Team2, Team3, Team4, Team5, Team6, Neutrals };

class MapPlayerPreset : public engine::Record {
public:
    class Player {
    public:
        void Describe(engine::Archive& archive);

        // The state graph for a computer player on this seat, or null. With arenaConfigBot, it comes from the arena's
        // preset with the id arenaWeightsPresetId, if that exists.
        engine::Asset<FsmData> TryGetFsmData(int arenaWeightsPresetId) const;

        game::TeamNumber TeamNumber = game::TeamNumber::Team1;
        bool OnlyBot = false;
        bool arenaConfigBot = false;
        engine::Asset<FsmWeightsPreset> fsmWeightsPreset;
        std::vector<ObjectNameSerialize> fsmList;
        game::MapSpawnPreset MapSpawnPreset;
    };

    void Describe(engine::Archive& archive) override;

    int PlayersCount() const { return static_cast<int>(PlayerPresets.size()); }
    int GetTeamsCount() const;

    int Id = 0;  // a battle names its preset by this id, in MetaCastle::SpawnPresetId
    std::vector<Player> PlayerPresets;
};

}  // namespace game
