#include "game/battle/Member.h"

#include "engine/data/Log.h"
#include "game/battle/BattleManager.h"
#include "game/players/PlayerController.h"

namespace game {

void Member::SetPlayer(game::PlayerController& playerController) {
    if (PlayerController)
        engine::Log(engine::LogLevel::Error, "Player already set!");
    playerController.Member = BattleManager::Share(*this);
    PlayerController = &playerController;
}

}  // namespace game
