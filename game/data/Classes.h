#pragma once

namespace game {

void RegisterData();  // the records that files may be

}  // namespace game
