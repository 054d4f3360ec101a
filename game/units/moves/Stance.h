#pragma once

namespace game {

// How a fighter deals with enemies.
enum class Stance {
    Free,     // it attacks enemies that come near, and soon strikes back at attackers farther away
    Attacks,  // it may fight on its way; new fighters start like this
    Obeys,    // it starts no fights if the player at this device owns it; on arrival at the latest, it becomes Free
    Holds     // it fights without leaving its place
};

}  // namespace game
