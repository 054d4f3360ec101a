#pragma once

namespace game {
class Member;

// The first enemy of this member, not counting the map's creeps. Null if there is none.
const Member* OpponentOf(const Member* member);

}  // namespace game
