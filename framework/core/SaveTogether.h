#pragma once

#include <functional>

namespace framework {

// Whatever the work changes reaches the disk in one save. Only who waits for that save, to tell somebody afterwards,
// holds the others back himself (SaveBlocker).
void SaveTogether(const std::function<void()>& work);

// The same for what happens without the player: see ISaveFeature::ByItself.
void ByItself(const std::function<void()>& change);

}  // namespace framework
