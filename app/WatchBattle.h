#pragma once

namespace app {

// Once the game has started, begins the battle of a castle in the campaign, in which the computer plays all sides.
// number: the first castle is 1. Prints the result; without a window, the program then ends.
void WatchBattle(int number);

}  // namespace app
