#pragma once

namespace game {

void RegisterStart();

}  // namespace game
