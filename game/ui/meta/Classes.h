#pragma once

namespace game {

void RegisterMenus();  // Registers the classes that screen templates can name.

}  // namespace game
