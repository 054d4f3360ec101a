#pragma once

namespace game {

// How a fighter deals with enemies.
enum class Stance {
    Free,     // it attacks enemies that come near, and soon strikes back at attackers farther away
    Attacks,  // it may fight on its way; new fighters start like this
    Obeys,    // the player's own units start no fights until they have arrived
    Holds     // it fights without leaving its place
};

}  // namespace game
