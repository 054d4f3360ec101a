#pragma once

namespace framework {

void RegisterSave();

}  // namespace framework
