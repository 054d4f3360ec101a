#pragma once

#include <memory>

#include "engine/objects/Component.h"

namespace engine {
class Texture;
}

namespace game {

// Shows a picture of the battle in the RawImage beside it.
class ScreenshotImage : public engine::Component {
public:
    void SetImage(std::shared_ptr<engine::Texture> texture);  // null changes nothing
    void CreateScreenshot();
};

}  // namespace game
