#pragma once

#include <cstdint>

#include "engine/core/Task.h"
#include "foundation/Block.h"

// These functions show the framework's own alerts.
namespace framework::AlertExtensions {

// Tells the player that the game can't start. The button calls onAccept. code: an error code for the makers' support,
// which the alert shows; 0: none.
void AddInitErrorAlert(foundation::Block<> onAccept, std::int64_t code = 0);
// Shows the same alert as AddInitErrorAlert(), and ends when the player has pressed its button.
engine::Task<> AskToTryAgain(std::int64_t code = 0);

void AddNotSavedAlert();  // tells the player that his progress can't be saved on this device
// Tells the player that his save is damaged, and that there is no copy in the cloud at the moment.
void AddDamagedSaveAlert();
// Asks whether to leave the game, and warns the player if his progress isn't saved.
void AddExitAlert(bool isSaved, foundation::Block<> onAccept, foundation::Block<> onCancel);
// Asks whether to replace the progress on this device, which belongs to another account, with that of this account.
void AddWrongAccountAlert(foundation::Block<> onAccept, foundation::Block<> onCancel);

}  // namespace framework::AlertExtensions
