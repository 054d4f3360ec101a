#pragma once

namespace game {

void RegisterFight();

}  // namespace game
