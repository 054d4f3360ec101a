#pragma once

namespace game {

void RegisterData();

}  // namespace game
