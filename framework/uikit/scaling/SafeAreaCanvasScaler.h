#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "framework/uikit/scaling/IScaleSelector.h"

namespace framework {

// Determines the scale for a family of canvases (the framework's or the game's); it doesn't have to be a whole number.
// This component doesn't change a canvas itself: the SafeAreaData on the same object reads the scale.
class SafeAreaCanvasScaler : public engine::Component, public IScaleSelector {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override { DetectScale(); }
    void OnDestroy() override;

    std::string key;
    engine::Vec2 referenceResolution{320, 568};
    float minScale = 2;

    void ChangeScale();  // must be called after referenceResolution has changed

    Scale GraphicScale() const override { return ScaleUtils::Nearest(currentScale); }
    float CurrentScale() const override { return currentScale; }
    void DetectScale() override;

private:
    bool started = false;
    float currentScale = 0;
};

}  // namespace framework
