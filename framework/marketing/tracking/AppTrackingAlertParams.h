#pragma once

#include <memory>
#include <string>

namespace engine {
class Archive;
struct Sprite;
}  // namespace engine

namespace framework {

class AppTrackingAlertParams {
public:
    void Describe(engine::Archive& archive);

    std::string appNameKey;                            // empty: the game's usual name
    std::shared_ptr<const engine::Sprite> iconSprite;  // null: the template's own picture
};

}  // namespace framework
