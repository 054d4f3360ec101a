/*
 * Declares a component that answers as the scale selector of a family of canvases, but leaves the
 * decision to a ScaleSelector asset.
 */
#pragma once

#include <string>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"
#include "framework/uikit/scaling/IScaleSelector.h"
#include "framework/uikit/scaling/ScaleSelector.h"

namespace framework {

class DpiPrefsScaler : public engine::Component, public IScaleSelector {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override { DetectScale(); }
    void OnDestroy() override;

    std::string key;
    // Can be empty; CurrentScale then falls back to the smallest scale.
    engine::Asset<ScaleSelector> selectorPrefs;

    Scale GraphicScale() const override;
    float CurrentScale() const override;
    void DetectScale() override;

private:
    bool started = false;
};

}  // namespace framework
