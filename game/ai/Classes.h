#pragma once

namespace game {

void RegisterMinds();

}  // namespace game
