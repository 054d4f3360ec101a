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
    int Id = 0;
    game::TeamNumber TeamNumber = game::TeamNumber::Team1;
    std::vector<Member*> Members;
};

// One side of a battle: a player, a computer or the map's creeps. The battle's settings own it.
class Member {
public:
    bool IsEnemyOf(const Member& other) const { return Team != other.Team; }
    void SetPlayer(game::PlayerController& playerController);

    int Id = 0;  // the member's index among the players, also in MapObject::PlayerId
    game::Team* Team = nullptr;
    game::PlayerType PlayerType = game::PlayerType::Player;
    int Device = 0;  // in a battle between two devices: the one that plays for this member, by its number in the room
    std::shared_ptr<game::PlayerData> PlayerData;
    const game::MapSpawnPreset* MapSpawnPreset = nullptr;
    engine::Asset<FsmData> BotFsmData;
    engine::Ref<game::PlayerController> PlayerController;  // null before and after the battle's scene
};

}  // namespace game
