#pragma once

#include <cstdint>

#include "engine/core/Task.h"
#include "foundation/Block.h"

// The alerts that the framework itself shows.
namespace framework::AlertExtensions {

// The game can't start; the button calls onAccept. code: shown for the makers' support; 0: none.
void AddInitErrorAlert(foundation::Block<> onAccept, std::int64_t code = 0);
engine::Task<> AskToTryAgain(std::int64_t code = 0);  // the same; ends when the player has pressed the button

void AddNotSavedAlert();     // the player's progress can't be saved on this device
void AddDamagedSaveAlert();  // the player's save is damaged, and there is no copy in the cloud at the moment
// Asks whether to leave the game.
void AddExitAlert(bool isSaved, foundation::Block<> onAccept, foundation::Block<> onCancel);
// Asks whether to replace the progress on this device, which belongs to another account, with that of this account.
void AddWrongAccountAlert(foundation::Block<> onAccept, foundation::Block<> onCancel);

}  // namespace framework::AlertExtensions
