#pragma once

#include "framework/uikit/scaling/Scale.h"

namespace framework {

// Decides the scale of one family of canvases (the framework's or the game's), and the resolution of its pictures.
class IScaleSelector {
public:
    virtual ~IScaleSelector() = default;
    virtual Scale GraphicScale() const = 0;
    virtual float CurrentScale() const = 0;  // pixels for each unit of the family's canvases
    virtual void DetectScale() = 0;
};

}  // namespace framework
