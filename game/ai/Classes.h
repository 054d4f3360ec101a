#pragma once

namespace game {

void RegisterMinds();  // registers the states, conditions and roots that data can name

}  // namespace game
