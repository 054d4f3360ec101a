#pragma once

namespace game {

// How a fighter behaves from one order to the next.
enum class Stance {
    Free,     // it attacks enemies that come near, and strikes back at once
    Attacks,  // it fights on its way and then goes on; new fighters do this
    Obeys,    // it starts no fights until it has arrived, if the player at this device owns it
    Holds     // it fights without leaving its place
};

}  // namespace game
