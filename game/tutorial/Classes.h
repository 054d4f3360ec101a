#pragma once

namespace game {

void RegisterTutorial();  // registers the tutorial's classes that data can name

}  // namespace game
