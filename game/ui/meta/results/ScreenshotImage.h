#pragma once

#include <memory>

#include "engine/objects/Component.h"

namespace engine {
class Texture;
}

namespace game {

// Beside a RawImage: what was to be seen before this screen opened.
class ScreenshotImage : public engine::Component {
public:
    void SetImage(std::shared_ptr<engine::Texture> texture);  // none where nothing was drawn
    void CreateScreenshot();                                  // of this moment
};

}  // namespace game
