#pragma once

namespace framework {

void RegisterQuestsView();

}  // namespace framework
