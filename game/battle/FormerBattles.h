#pragma once

namespace game {

// Takes over the battles that version 1.1.0 has kept on this device, once: those that this castle hasn't booked.
void KeepFormerBattles();

}  // namespace game
