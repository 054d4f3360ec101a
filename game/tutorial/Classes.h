#pragma once

namespace game {

void RegisterTutorial();  // what data may name

}  // namespace game
