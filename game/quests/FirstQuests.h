#pragma once

#include "engine/base/Json.h"

namespace game::FirstQuests {

// Release 1.0 had quests with other rewards, and saved no numbers with them. Notes them in such a save: whoever has
// finished one is paid as he was promised.
void NoteIn(engine::Json& blocks);

}  // namespace game::FirstQuests
