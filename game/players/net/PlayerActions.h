#pragma once

#include <cstdint>
#include <string>
#include <tuple>
#include <vector>

#include "engine/rooms/Value.h"

namespace game {
class PlayerController;

// What a player does in a battle between two devices, as the other one hears of it.
enum class PlayerAction { UseUpgrade, UseCastleUpgrade, PlaySpineAnimation, PlayerGameOver, CraftGold, Own, Deny };

// What an action says, one record for both ends. Who acts stands ahead of it.
namespace actions {

struct Heading {
    static constexpr std::size_t Size = 2;
    auto Fields() { return std::tie(action, playerId); }
    int action = 0, playerId = 0;
};

struct UseUpgrade {
    static constexpr PlayerAction Action = PlayerAction::UseUpgrade;
    auto Fields() { return std::tie(idObject); }
    int idObject = 0;  // of the upgrade's record
};

struct UseCastleUpgrade {
    static constexpr PlayerAction Action = PlayerAction::UseCastleUpgrade;
    auto Fields() { return std::tie(); }
};

struct PlaySpineAnimation {  // of one of the map's own objects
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

struct Own {  // all that he has now, told every second
    static constexpr PlayerAction Action = PlayerAction::Own;
    auto Fields() { return std::tie(home, dug, objects); }
    std::int64_t home = 0;              // gold that his workers have brought home
    std::vector<std::int32_t> dug;      // number of a site, and what they have dug there; then the next site
    std::vector<std::int32_t> objects;  // the number of each
};

struct Deny {  // something of another player is not to be seen here
    static constexpr PlayerAction Action = PlayerAction::Deny;
    auto Fields() { return std::tie(owner, spawnId, hasFallen); }
    int owner = 0, spawnId = 0;
    bool hasFallen = false;  // else nobody has believed that it came into being
};

}  // namespace actions

// Does the same with that player's controller here. `data`: the heading and what the action says. What does not fit is
// passed over.
class IPlayerActionInvoker {
public:
    virtual ~IPlayerActionInvoker() = default;
    virtual void InvokeAction(PlayerController& player, const engine::Values& data) const = 0;

    static const IPlayerActionInvoker* Find(PlayerAction action);  // none: there is no such action
};

}  // namespace game
