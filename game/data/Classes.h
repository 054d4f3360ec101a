#pragma once

namespace game {

void RegisterData();  // registers the classes of records that files can contain

}  // namespace game
