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
// Tells the player that his save is damaged, and that the cloud has no copy at the moment.
void AddDamagedSaveAlert();
void AddExitAlert(bool isSaved, foundation::Block<> onAccept, foundation::Block<> onCancel);
// Asks whether to replace the progress on this device, which belongs to another account, with that of this account.
void AddWrongAccountAlert(foundation::Block<> onAccept, foundation::Block<> onCancel);

}  // namespace framework::AlertExtensions
