#pragma once

#include <memory>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Referable.h"
#include "game/data/castles/MapPlayerPreset.h"

namespace game {
class FsmData;
class Member;
class PlayerController;
class PlayerData;

enum class PlayerType { Player, AI, Neutral };  // a human, at this device or another one; a computer; the map's creeps

class Team {
public:
    int Id = 0;  // its place among the teams
    game::TeamNumber TeamNumber = game::TeamNumber::Team1;
    std::vector<Member*> Members;
};

// Who takes part in a battle. The battle's settings own him.
class Member {
public:
    bool IsEnemyOf(const Member& other) const { return Team != other.Team; }
    void SetPlayer(game::PlayerController& playerController);  // each knows the other

    int Id = 0;  // his place among the players: MapObject::PlayerId
    game::Team* Team = nullptr;
    game::PlayerType PlayerType = game::PlayerType::Player;
    int Device = 0;  // between two devices: the number in the room of the one that plays for him
    std::shared_ptr<game::PlayerData> PlayerData;
    const game::MapSpawnPreset* MapSpawnPreset = nullptr;  // what he begins with
    engine::Asset<FsmData> BotFsmData;                     // how a computer thinks
    engine::Ref<game::PlayerController> PlayerController;  // for as long as the battle's scene is there
};

}  // namespace game
