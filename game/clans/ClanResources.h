#pragma once

#include <cstdint>

// What the members of a clan give each other: gold, crystals and the cards of units. A card has its unit's number, the
// others are in GameResourceTypeId. Nobody can have or give what has another number.
namespace game::ClanResources {

bool IsAvailable(std::int64_t id);  // the player can use more of it
std::int64_t Held(std::int64_t id);
std::int64_t OneRequest(std::int64_t id);  // how much he can ask for at once
bool CanSpend(std::int64_t id, std::int64_t amount);

// Both are saved at once.
bool Add(std::int64_t id, std::int64_t amount);
bool Spend(std::int64_t id, std::int64_t amount);

}  // namespace game::ClanResources
