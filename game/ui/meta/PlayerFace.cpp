/*
 * Puts the player's own avatar on the Image of the same object, and does so again whenever the
 * player info is updated.
 */
#include "game/ui/meta/PlayerFace.h"

#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "game/players/PlayerData.h"
#include "game/players/ServerPlayerManager.h"

namespace game {

void PlayerFace::OnCreate() { ServerPlayerManager::Get().OnPlayerInfoUpdate.Connect(this, &PlayerFace::Show); }

void PlayerFace::Show() { Owner()->Get<engine::Image>()->sprite = PlayerData::GetMyPlayerData()->GetAvatarSprite(); }

}  // namespace game
