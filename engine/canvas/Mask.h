#pragma once

#include "engine/canvas/UiPart.h"

namespace engine {

// While it is enabled, the objects below it are only visible inside its rectangle.
class Mask : public UiPart {
public:
    void Join(UiParts& parts) override;
};

}  // namespace engine
