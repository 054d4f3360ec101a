#pragma once

#include "engine/canvas/UiPart.h"

namespace engine {

// Hides whatever its object, and all objects below that, would draw outside of the object's rectangle.
class Mask : public UiPart {
public:
    void Join(UiParts& parts) override;
};

}  // namespace engine
