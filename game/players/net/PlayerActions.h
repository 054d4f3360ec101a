#pragma once

#include <cstdint>
#include <string>
#include <tuple>
#include <vector>

#include "engine/rooms/Value.h"

namespace game {
class PlayerController;

enum class PlayerAction { UseUpgrade, UseCastleUpgrade, PlaySpineAnimation, PlayerGameOver, CraftGold, Own, Deny };

// The data of each action; both ends use the same record. The heading with the acting player comes first.
namespace actions {

struct Heading {
    static constexpr std::size_t Size = 2;
    auto Fields() { return std::tie(action, playerId); }
    int action = 0, playerId = 0;
};

struct UseUpgrade {
    static constexpr PlayerAction Action = PlayerAction::UseUpgrade;
    auto Fields() { return std::tie(idObject); }
    int idObject = 0;
};

struct UseCastleUpgrade {
    static constexpr PlayerAction Action = PlayerAction::UseCastleUpgrade;
    auto Fields() { return std::tie(); }
};

struct PlaySpineAnimation {  // an animation of an object that belongs to the map
    static constexpr PlayerAction Action = PlayerAction::PlaySpineAnimation;
    auto Fields() { return std::tie(name, spawnId, timeScale); }
    std::string name;
    int spawnId = 0;
    float timeScale = 1;
};

struct PlayerGameOver {
    static constexpr PlayerAction Action = PlayerAction::PlayerGameOver;
    auto Fields() { return std::tie(state); }
    int state = 0;  // a GameOverState
};

struct CraftGold {
    static constexpr PlayerAction Action = PlayerAction::CraftGold;
    auto Fields() { return std::tie(gold); }
    std::int64_t gold = 0;
};

struct Own {  // everything that the player has now; sent every second
    static constexpr PlayerAction Action = PlayerAction::Own;
    auto Fields() { return std::tie(home, dug, objects); }
    std::int64_t home = 0;              // gold that his workers have brought home
    std::vector<std::int32_t> dug;      // pairs: a site's spawnId, and the gold dug there
    std::vector<std::int32_t> objects;  // the spawnId of each object
};

struct Deny {  // the sender doesn't show this object of another player
    static constexpr PlayerAction Action = PlayerAction::Deny;
    auto Fields() { return std::tie(owner, spawnId, hasFallen); }
    int owner = 0, spawnId = 0;
    bool hasFallen = false;  // true: the sender had it, but it is gone there. False: the sender never accepted it
};

}  // namespace actions

// Repeats an action with the player's controller on this device. `data` holds the heading and the action's data.
// Invalid data is ignored.
class IPlayerActionInvoker {
public:
    virtual ~IPlayerActionInvoker() = default;
    virtual void InvokeAction(PlayerController& player, const engine::Values& data) const = 0;

    static const IPlayerActionInvoker* Find(PlayerAction action);
};

}  // namespace game
