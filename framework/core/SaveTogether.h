#pragma once

#include <functional>

namespace framework {

// Runs `work` and then saves once, so that all of its changes are in the same save. Code that must wait until that save
// is written uses a SaveBlocker itself.
void SaveTogether(const std::function<void()>& work);

// Makes a change that the player didn't cause; see ISaveFeature::ByItself.
void ByItself(const std::function<void()>& change);

}  // namespace framework
