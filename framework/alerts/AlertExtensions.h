#pragma once

#include <cstdint>

#include "engine/core/Task.h"
#include "foundation/Block.h"

namespace framework::AlertExtensions {

// code: an error code that the alert shows for the makers' support; 0: none.
void AddInitErrorAlert(foundation::Block<> onAccept, std::int64_t code = 0);
// Shows the alert of AddInitErrorAlert until the player presses its button.
engine::Task<> AskToTryAgain(std::int64_t code = 0);

void AddNotSavedAlert();
// Tells the player that his castle on this device can't be read, so that he begins a new one.
void AddDamagedSaveAlert();
void AddExitAlert(bool isSaved, foundation::Block<> onAccept, foundation::Block<> onCancel);
// Asks the player whether to give up the castle on this device, because it belongs to another account.
void AddWrongAccountAlert(foundation::Block<> onAccept, foundation::Block<> onCancel);

}  // namespace framework::AlertExtensions
