#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "framework/uikit/scaling/IScaleSelector.h"

namespace framework {

// A family's scale, to a part of a pixel. It sizes no canvas: the SafeAreaData beside it reads it.
class SafeAreaCanvasScaler : public engine::Component, public IScaleSelector {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override { DetectScale(); }
    void OnDestroy() override;

    std::string key;  // of its family
    engine::Vec2 referenceResolution{320, 568};
    float minScale = 2;

    void ChangeScale();  // the screen is another one

    Scale GraphicScale() const override { return ScaleUtils::Nearest(currentScale); }
    float CurrentScale() const override { return currentScale; }
    void DetectScale() override;

private:
    bool started = false;
    float currentScale = 0;
};

}  // namespace framework
