#pragma once

#include "engine/base/Referable.h"
#include "game/ai/FsmState.h"

namespace game {
class PlayerController;

// Steers a whole player. The machine stands on his controller's object.
class FsmPlayerState : public FsmState {
protected:
    PlayerController* GetCachePlayer(const engine::Object& gameObject);  // none

private:
    engine::Ref<PlayerController> player;
};

}  // namespace game
