#pragma once

namespace app {

// Once the game has started, the battle of the campaign's castle `number`, from 1 on, in which all sides play by
// themselves. Prints what came of it; without a window the program ends then.
void WatchBattle(int number);

}  // namespace app
