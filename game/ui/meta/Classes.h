#pragma once

namespace game {

void RegisterMenus();

}  // namespace game
