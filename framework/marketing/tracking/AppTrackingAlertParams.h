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

    std::string appNameKey;                            // empty: the name that the languages give the game
    std::shared_ptr<const engine::Sprite> iconSprite;  // none: that of the template
};

}  // namespace framework
