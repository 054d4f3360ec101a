#pragma once

namespace game {

// Takes over the battles that version 1.1.0 left on this device and that this castle hasn't booked. Each is taken over
// only once.
void KeepFormerBattles();

}  // namespace game
