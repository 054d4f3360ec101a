#pragma once

namespace framework {

// What a clan is told of itself. Nobody asks for these but their templates, so their classes stand in the .cpp.
void RegisterClanNews();

}  // namespace framework
