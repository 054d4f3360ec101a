#pragma once

namespace foundation::Keys {

constexpr char SafeAreaCoreDataKey[] = "core";  // position and scale of the framework's screens
constexpr char SafeAreaGameDataKey[] = "game";  // position and scale of the game's screens
constexpr char DropSystemTagKey[] = "core";     // the framework's entries among the drop items

}  // namespace foundation::Keys
