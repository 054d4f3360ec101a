#pragma once

#include <functional>

namespace framework {

// Runs `work` and then saves once, so that all of its changes are in the same save.
void SaveTogether(const std::function<void()>& work);

// The same for a change that the player hasn't made himself: rewards at the end of a day or season, prices, clocks. The
// save doesn't count as a new state of the castle, so nobody has to choose between two castles because of it.
void ByItself(const std::function<void()>& change);

}  // namespace framework
