#pragma once

namespace game {

// How a fighter takes the order that it has.
enum class Stance {
    Free,     // it picks fights where it stands, and strikes back at once
    Attacks,  // it fights on its way, and goes on afterwards. All begin so
    Obeys,    // it walks where it was sent, and picks no fights before it is there
    Holds     // it fights without leaving its place
};

}  // namespace game
