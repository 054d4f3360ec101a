#pragma once

// Names that several parts of the framework share.
namespace foundation::CommonKeys {

constexpr char osName[] = "and";  // how requests to the servers name the phone's system

constexpr char SafeAreaCoreDataKey[] = "core";  // place and scale of the framework's own screens
constexpr char SafeAreaGameDataKey[] = "game";  // and of the game's
constexpr char DropSystemTagKey[] = "core";     // the framework's entries among the drop items

}  // namespace foundation::CommonKeys
