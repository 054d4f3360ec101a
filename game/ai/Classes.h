#pragma once

namespace game {

void RegisterMinds();  // what data may name

}  // namespace game
