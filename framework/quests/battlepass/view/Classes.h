#pragma once

namespace framework {

void RegisterBattlePass();

}  // namespace framework
