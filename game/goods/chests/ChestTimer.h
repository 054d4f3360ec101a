#pragma once

#include <cstdint>
#include <string>

namespace game::ChestTimer {

// Seconds until the time that the save has under this key. A chest takes `whole`, and published numbers may have made
// that shorter since it began: nobody waits longer from now on.
std::int64_t Left(const std::string& key, std::int64_t whole);

}  // namespace game::ChestTimer
