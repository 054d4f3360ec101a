#include "game/ui/battle/PhotonPing.h"

#include <string>

#include "engine/canvas/Text.h"
#include "engine/core/Waits.h"
#include "engine/match/RoomClient.h"
#include "engine/objects/Instantiate.h"
#include "game/battle/BattleManager.h"

namespace game {

void PhotonPing::OnCreate() {
    if (!BattleManager::IsNetGame())
        engine::Destroy(Owner());
}

engine::Task<> PhotonPing::Follow() const {
    for (auto* pingText = Owner()->Get<engine::Text>();;) {
        pingText->text = std::to_string(engine::RoomClient::Get().LatencyMs()) + " ms";
        co_await engine::RealSeconds(0.5f);
    }
}

}  // namespace game
