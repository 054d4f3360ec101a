#pragma once

namespace game {

void RegisterFight();  // registers fighters, so that data can name them

}  // namespace game
