#pragma once

#include <cstdint>
#include <string>

namespace game::ChestTimer {

// Returns the seconds until the time that is saved under this key. `whole` is the chest's full opening time. If an
// update has made it shorter, the remaining time is cut to the new value.
std::int64_t Left(const std::string& key, std::int64_t whole);

}  // namespace game::ChestTimer
