/*
 * A base for states that work with a player. The controller is cached, so an instance should serve
 * one object.
 */
#pragma once

#include "engine/base/Referable.h"
#include "game/ai/FsmState.h"

namespace game {
class PlayerController;

class FsmPlayerState : public FsmState {
protected:
    PlayerController* GetCachePlayer(const engine::Object& gameObject);

private:
    engine::Ref<PlayerController> player;
};

}  // namespace game
