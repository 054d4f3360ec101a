#pragma once

#include "engine/canvas/UiPart.h"

namespace engine {

// The objects below an enabled Mask are only visible inside its rectangle.
class Mask : public UiPart {
public:
    void Join(UiParts& parts) override;
};

}  // namespace engine
