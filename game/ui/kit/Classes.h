#pragma once

namespace game {

void RegisterKit();

}  // namespace game
