#pragma once

// By which screens and drop items find their families.
namespace foundation::Keys {

constexpr char SafeAreaCoreDataKey[] = "core";  // place and scale of the framework's own screens
constexpr char SafeAreaGameDataKey[] = "game";  // and of the game's
constexpr char DropSystemTagKey[] = "core";     // the framework's entries among the drop items

}  // namespace foundation::Keys
