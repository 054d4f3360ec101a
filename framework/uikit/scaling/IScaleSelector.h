#pragma once

#include "framework/uikit/scaling/Scale.h"

namespace framework {

// Decides for one family of canvases how finely it is drawn.
class IScaleSelector {
public:
    virtual ~IScaleSelector() = default;
    virtual Scale GraphicScale() const = 0;
    virtual float CurrentScale() const = 0;  // pixels for a unit of its canvases
    virtual void DetectScale() = 0;
};

}  // namespace framework
