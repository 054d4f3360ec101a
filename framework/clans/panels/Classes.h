#pragma once

namespace framework {

void RegisterClanPanels();

}  // namespace framework
