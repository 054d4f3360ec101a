#pragma once

#include <string>

#include "engine/base/Ease.h"
#include "engine/objects/Component.h"

namespace engine {
class CanvasGroup;
class Text;
}  // namespace engine

namespace framework {

class HintController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void ShowHint(bool status, const std::string& enabledLocalizationKey, const std::string& disabledLocalizationKey);

private:
    engine::Ref<engine::Text> hintText;
    engine::Ref<engine::CanvasGroup> hintRoot;
    // true: swaps the two keys, so that the hint for "off" is shown when the switch is turned on
    bool inverseHint = true;
    engine::Ease::Kind easeType = engine::Ease::InOutQuad;
    // In seconds: how long the hint fades in or out, and how long it stays.
    float animationTime = 0.3f, delayTime = 2;
};

}  // namespace framework
