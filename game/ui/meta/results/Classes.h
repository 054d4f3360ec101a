#pragma once

namespace game {

void RegisterResults();

}  // namespace game
