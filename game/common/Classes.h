#pragma once

namespace game {

void RegisterCommon();

}  // namespace game
