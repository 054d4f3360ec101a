#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "framework/uikit/scaling/IScaleSelector.h"

namespace engine {
class CanvasScaler;
}

namespace framework {

// Sets the CanvasScaler on the same object to a whole number of pixels for each unit: the largest with which
// referenceResolution still fits on the screen, but at least two.
class DpiCanvasScaler : public engine::Component, public IScaleSelector {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override { DetectScale(); }
    void OnDestroy() override;

    std::string key;  // "core" for the framework's canvases, "game" for the game's
    engine::Vec2 referenceResolution{320, 568};

    void ChangeScale();

    Scale GraphicScale() const override { return ScaleUtils::Nearest(CurrentScale()); }
    float CurrentScale() const override;
    void DetectScale() override;

private:
    engine::Ref<engine::CanvasScaler> scaler;
    bool started = false;
};

}  // namespace framework
