#pragma once

namespace game {
class Member;

// Against whom that member fights: his first enemy, but for creeps. None without one.
const Member* OpponentOf(const Member* member);

}  // namespace game
