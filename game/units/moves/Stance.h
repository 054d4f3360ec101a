#pragma once

namespace game {

// How a fighter deals with enemies.
enum class Stance {
    Free,     // it attacks enemies that come near, and soon strikes back at others
    Attacks,  // it fights on its way; new fighters do this
    Obeys,    // on arrival it becomes Free; until then, fighters of the player at this device start no fights
    Holds     // it fights without leaving its place
};

}  // namespace game
