#pragma once

namespace foundation::Keys {

constexpr char SafeAreaCoreDataKey[] = "core";  // names the SafeAreaData of the framework's screens
constexpr char SafeAreaGameDataKey[] = "game";  // names the SafeAreaData of the game's screens
constexpr char DropSystemTagKey[] = "core";     // the DropTag of the framework's flying rewards

}  // namespace foundation::Keys
