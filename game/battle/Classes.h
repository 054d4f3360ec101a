#pragma once

namespace game {

void RegisterBattle();  // registers the components of battles, so that data can name them

}  // namespace game
