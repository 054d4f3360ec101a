#pragma once

namespace game {

void RegisterCommon();  // what data may name

}  // namespace game
