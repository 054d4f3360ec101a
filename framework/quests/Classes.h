#pragma once

namespace framework {

void RegisterQuests();

}  // namespace framework
