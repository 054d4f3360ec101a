#pragma once

#include <vector>

#include "engine/assets/Record.h"
#include "engine/base/Archive.h"
#include "game/data/FsmWeightsPreset.h"
#include "game/data/castles/MapSpawnPreset.h"
#include "game/data/units/ObjectNameSerialize.h"

namespace game {

enum class TeamNumber { Team1, Team2, Team3, Team4, Team5, Team6, Neutrals };

// Who can fight on a map, and with what each of them begins.
class MapPlayerPreset : public engine::Record {
public:
    class Player {
    public:
        void Describe(engine::Archive& archive);

        // How a computer thinks that takes this seat: as usual in the arena `arenaWeightsPresetId`, if the seat follows
        // it, else by the seat's own choice. None: there is none, and he keeps his own ways.
        engine::Asset<FsmData> TryGetFsmData(int arenaWeightsPresetId) const;

        game::TeamNumber TeamNumber = game::TeamNumber::Team1;
        bool OnlyBot = false;  // no player takes this seat
        bool arenaConfigBot = false;
        engine::Asset<FsmWeightsPreset> fsmWeightsPreset;
        std::vector<ObjectNameSerialize> fsmList;  // equal chances
        game::MapSpawnPreset MapSpawnPreset;
    };

    void Describe(engine::Archive& archive) override;

    int PlayersCount() const { return static_cast<int>(PlayerPresets.size()); }
    int GetTeamsCount() const;

    int Id = 0;  // by which castles name it
    std::vector<Player> PlayerPresets;
};

}  // namespace game
