#pragma once

#include <string>

#include "engine/base/Ease.h"
#include "engine/objects/Component.h"

namespace engine {
class CanvasGroup;
class Text;
}  // namespace engine

namespace framework {

// Tells for a moment what a switch has just done.
class HintController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void ShowHint(bool status, const std::string& enabledLocalizationKey, const std::string& disabledLocalizationKey);

private:
    engine::Ref<engine::Text> hintText;
    engine::Ref<engine::CanvasGroup> hintRoot;
    bool inverseHint = true;  // "on" is told by the key for "off"
    engine::Ease::Kind easeType = engine::Ease::InOutQuad;
    float animationTime = 0.3f, delayTime = 2;  // seconds
};

}  // namespace framework
