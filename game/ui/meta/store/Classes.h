#pragma once

namespace game {

void RegisterStore();

}  // namespace game
