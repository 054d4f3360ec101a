#pragma once

namespace app {

// Two games that are started so find each other and fight by themselves; the result is printed.
void FightDuel();

}  // namespace app
