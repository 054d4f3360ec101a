#pragma once

#include <memory>
#include <string>

namespace engine {
struct Sprite;
}

namespace framework {
class IPlayerProfile;

// What every page about a player says of him.
namespace PlayerFacts {

std::string InGame(const IPlayerProfile& player);                            // "4 months"; not less than a minute
std::shared_ptr<const engine::Sprite> FlagOf(const IPlayerProfile& player);  // none: nobody knows his country

}  // namespace PlayerFacts

}  // namespace framework
