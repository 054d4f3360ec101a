#pragma once

#include <cstdint>

#include "engine/core/Task.h"
#include "foundation/Block.h"

namespace framework::AlertExtensions {

// code: the error code that the alert shows; 0: it shows none.
void AddInitErrorAlert(foundation::Block<> onAccept, std::int64_t code = 0);
engine::Task<> AskToTryAgain(std::int64_t code = 0);

void AddNotSavedAlert();
// Tells the player that his castle on this device can't be read, and that he now has a new one.
void AddDamagedSaveAlert();
void AddExitAlert(bool isSaved, foundation::Block<> onAccept, foundation::Block<> onCancel);
// The castle on this device belongs to another account: the player gives it up (onAccept) or leaves the game.
void AddWrongAccountAlert(foundation::Block<> onAccept, foundation::Block<> onCancel);

}  // namespace framework::AlertExtensions
