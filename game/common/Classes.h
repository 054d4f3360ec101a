#pragma once

namespace game {

void AddCommonClasses();  // what data may name

}  // namespace game
