/*
 * Gives a sprite to the Image on the same object, or hides the whole object if there is no sprite.
 */
#include "framework/clans/chat/messages/DetailIconController.h"

#include <utility>

#include "engine/canvas/Image.h"
#include "engine/objects/Object.h"
#include "engine/picture/Sprite.h"

namespace framework {

void DetailIconController::SetIconSprite(engine::Asset<engine::Sprite> sprite) {
    // This must come before the move below, which may leave sprite empty.
    Owner()->SetActive(sprite != nullptr);
    Owner()->Get<engine::Image>()->sprite = std::move(sprite);
}

}  // namespace framework
