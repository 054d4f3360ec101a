#pragma once

namespace framework {

void RegisterLists();

}  // namespace framework
