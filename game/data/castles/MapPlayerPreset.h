#pragma once

#include <vector>

#include "engine/assets/Record.h"
#include "engine/base/Archive.h"
#include "game/data/FsmWeightsPreset.h"
#include "game/data/castles/MapSpawnPreset.h"
#include "game/data/units/ObjectNameSerialize.h"

namespace game {

enum class TeamNumber { Team1, Team2, Team3, Team4, Team5, Team6, Neutrals };

// The seats for players on a map, and what each player begins with.
class MapPlayerPreset : public engine::Record {
public:
    class Player {
    public:
        void Describe(engine::Archive& archive);

        // Returns the state graph for a computer player who takes this seat. If arenaConfigBot is set, the graph comes
        // from the arena's preset with the id arenaWeightsPresetId, otherwise from the seat's own presets. Null if the
        // seat has none: the player then keeps the graph that it has.
        engine::Asset<FsmData> TryGetFsmData(int arenaWeightsPresetId) const;

        game::TeamNumber TeamNumber = game::TeamNumber::Team1;
        bool OnlyBot = false;  // this seat is only for computer players
        bool arenaConfigBot = false;
        engine::Asset<FsmWeightsPreset> fsmWeightsPreset;
        std::vector<ObjectNameSerialize> fsmList;  // one of them is drawn, all with the same chance
        game::MapSpawnPreset MapSpawnPreset;
    };

    void Describe(engine::Archive& archive) override;

    int PlayersCount() const { return static_cast<int>(PlayerPresets.size()); }
    int GetTeamsCount() const;

    int Id = 0;  // castles refer to it by this id
    std::vector<Player> PlayerPresets;
};

}  // namespace game
