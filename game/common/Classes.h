#pragma once

namespace game {

void RegisterCommon();  // registers the classes of this folder that data can name

}  // namespace game
