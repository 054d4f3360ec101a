#pragma once

#include "engine/base/Referable.h"
#include "game/ai/FsmState.h"

namespace game {
class PlayerController;

// A state that controls a whole player. The state machine is on the object of the player's controller.
class FsmPlayerState : public FsmState {
protected:
    PlayerController* GetCachePlayer(const engine::Object& gameObject);  // null if the object has no player

private:
    engine::Ref<PlayerController> player;
};

}  // namespace game
