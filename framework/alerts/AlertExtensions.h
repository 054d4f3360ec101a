#pragma once

#include <cstdint>

#include "engine/core/Task.h"
#include "foundation/Block.h"

// The alerts that the framework raises itself.
namespace framework::AlertExtensions {

// The start cannot go on: the button calls onAccept. code: shown to those who ask for help, 0: none.
void AddInitErrorAlert(foundation::Block<> onAccept, std::int64_t code = 0);
engine::Task<> AskToTryAgain(std::int64_t code = 0);  // the same; ends when the player has pressed the button

void AddNotSavedAlert();     // there is no room for the player's progress
void AddDamagedSaveAlert();  // his castle cannot be read, and no cloud has it just now
void AddExitAlert(bool isSaved, foundation::Block<> onAccept, foundation::Block<> onCancel);  // leave the game?
// The device has the progress of another account: give it up for this one's?
void AddWrongAccountAlert(foundation::Block<> onAccept, foundation::Block<> onCancel);

}  // namespace framework::AlertExtensions
