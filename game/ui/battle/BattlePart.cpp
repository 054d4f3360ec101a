#include "game/ui/battle/BattlePart.h"

#include "game/battle/BattleManager.h"

namespace game {

void BattlePart::OnCreate() { BattleManager::Get().onRunning.Connect(this, &BattlePart::Begin); }

void BattlePart::OnStart() {
    if (BattleManager::IsRunning())
        Begin();
}

void BattlePart::Begin() {
    if (player)
        return;
    player = BattleManager::ThisPlayerController();
    if (player)
        OnBattle();
}

}  // namespace game
