#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "framework/uikit/scaling/IScaleSelector.h"

namespace engine {
class CanvasScaler;
}

namespace framework {

// Beside a CanvasScaler: whole pixels for each unit, as many as the screen has room for.
class DpiCanvasScaler : public engine::Component, public IScaleSelector {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override { DetectScale(); }
    void OnDestroy() override;

    std::string key;  // of its family
    engine::Vec2 referenceResolution{320, 568};

    void ChangeScale();  // the screen is another one

    Scale GraphicScale() const override { return ScaleUtils::Nearest(CurrentScale()); }
    float CurrentScale() const override;
    void DetectScale() override;

private:
    engine::Ref<engine::CanvasScaler> scaler;
    bool started = false;
};

}  // namespace framework
