#pragma once

namespace game {

void RegisterMenus();  // what data may name

}  // namespace game
