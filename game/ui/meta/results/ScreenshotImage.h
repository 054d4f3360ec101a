#pragma once

#include <memory>

#include "engine/objects/Component.h"

namespace engine {
class Texture;
}

namespace game {

// Beside a RawImage: shows what was on the player's screen before this view opened.
class ScreenshotImage : public engine::Component {
public:
    void SetImage(std::shared_ptr<engine::Texture> texture);  // null if nothing was drawn
    void CreateScreenshot();                                  // takes the picture now
};

}  // namespace game
