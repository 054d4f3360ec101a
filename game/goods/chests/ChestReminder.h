#pragma once

// Notifies players who aren't in the game when the next of their chests can be opened.
namespace game::ChestReminder {

// Call it when a chest starts to open, is sped up or was opened, and when the player leaves.
void SaveMinTimeForNotification();
void AskPermission();  // for these notifications; the phone asks the player only once

}  // namespace game::ChestReminder
