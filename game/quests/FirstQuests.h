#pragma once

#include "engine/base/Json.h"

namespace game::FirstQuests {

// Version 1.0 had other rewards for quests and didn't save them. This adds them to a save of that version, so that
// players get the rewards that they were promised.
void NoteIn(engine::Json& blocks);

}  // namespace game::FirstQuests
