#pragma once

#include <memory>
#include <string>

namespace engine {
struct Sprite;
}

namespace framework {
class IPlayerProfile;

namespace PlayerFacts {

// How long the player has been in the game: "4 months".
std::string InGame(const IPlayerProfile& player);
std::shared_ptr<const engine::Sprite> FlagOf(const IPlayerProfile& player);  // null if his country is unknown

}  // namespace PlayerFacts

}  // namespace framework
