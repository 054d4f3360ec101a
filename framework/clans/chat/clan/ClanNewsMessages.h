#pragma once

namespace framework {

// Only templates refer to the classes of these messages, so they are defined in the .cpp.
void RegisterClanNews();

}  // namespace framework
