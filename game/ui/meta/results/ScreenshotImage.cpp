/*
 * Puts a texture, either handed in or freshly taken by GameOverController, into the RawImage on
 * the same object and resets its color to the default.
 */
#include "game/ui/meta/results/ScreenshotImage.h"

#include <utility>

#include "engine/canvas/RawImage.h"
#include "engine/objects/Object.h"
#include "engine/picture/Texture.h"
#include "game/battle/GameOverController.h"

namespace game {

void ScreenshotImage::SetImage(std::shared_ptr<engine::Texture> texture) {
    if (!texture)
        return;
    auto* image = Owner()->Get<engine::RawImage>();
    image->texture = std::move(texture);
    image->color = {};
}

void ScreenshotImage::CreateScreenshot() { SetImage(GameOverController::TakeScreenshot()); }

}  // namespace game
