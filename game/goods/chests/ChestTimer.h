#pragma once

#include <cstdint>
#include <string>

namespace game::ChestTimer {

// Returns the seconds until the time that is saved under this key, but at most `whole`: an update may have made the
// chest's opening time shorter.
std::int64_t Left(const std::string& key, std::int64_t whole);

}  // namespace game::ChestTimer
