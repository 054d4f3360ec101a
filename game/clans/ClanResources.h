#pragma once

#include <cstdint>

// The resources that clan members can give each other: gold, crystals and cards. The id of a card is its unit's id; the
// others are in GameResourceTypeId.
namespace game::ClanResources {

bool IsAvailable(std::int64_t id);  // true for money, and for cards of an unlocked unit that isn't at its highest level
std::int64_t Held(std::int64_t id);
std::int64_t OneRequest(std::int64_t id);
bool CanSpend(std::int64_t id, std::int64_t amount);

// Both functions also save the game. They return false for an unknown id.
bool Add(std::int64_t id, std::int64_t amount);
bool Spend(std::int64_t id, std::int64_t amount);

}  // namespace game::ClanResources
