/*
 * Finds the PlayerController on the machine's object and looks again only while the reference is
 * empty.
 */
#include "game/ai/FsmPlayerState.h"

#include "engine/objects/Object.h"
#include "game/players/PlayerController.h"

namespace game {

PlayerController* FsmPlayerState::GetCachePlayer(const engine::Object& gameObject) {
    if (!player)
        player = gameObject.Get<PlayerController>();
    return player.Get();
}

}  // namespace game
