#pragma once

namespace framework {

// Registers the classes of the entries with a clan's news. Only templates refer to these classes, so they are defined
// in the .cpp.
void RegisterClanNews();

}  // namespace framework
