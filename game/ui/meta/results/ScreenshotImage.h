#pragma once

#include <memory>

#include "engine/objects/Component.h"

namespace engine {
class Texture;
}

namespace game {

// Beside a RawImage: shows a picture of the screen as it was before this one opened.
class ScreenshotImage : public engine::Component {
public:
    void SetImage(std::shared_ptr<engine::Texture> texture);  // null if nothing was drawn
    void CreateScreenshot();                                  // takes the picture now
};

}  // namespace game
