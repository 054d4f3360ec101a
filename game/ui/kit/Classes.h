#pragma once

namespace game {

void RegisterKit();  // registers the classes of this folder that screen templates can name

}  // namespace game
