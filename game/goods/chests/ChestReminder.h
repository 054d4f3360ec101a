#pragma once

// Players who are away are told when the first of their chests is ready.
namespace game::ChestReminder {

void SaveMinTimeForNotification();  // a chest began to open, opens sooner, or was opened; or the player leaves
void AskPermission();               // to tell him: the phone asks once

}  // namespace game::ChestReminder
