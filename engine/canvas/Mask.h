#pragma once

#include "engine/canvas/UiPart.h"

namespace engine {

// Hides the parts of everything below it that are outside its rectangle, while it is enabled.
class Mask : public UiPart {
public:
    void Join(UiParts& parts) override;
};

}  // namespace engine
