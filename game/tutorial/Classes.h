#pragma once

namespace game {

void RegisterTutorial();

}  // namespace game
