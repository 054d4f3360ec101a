#pragma once

namespace game {

void RegisterFight();  // what data may name

}  // namespace game
