#pragma once

#include "engine/canvas/UiPart.h"

namespace engine {

// Cuts everything below off at its rectangle, while switched on.
class Mask : public UiPart {
public:
    void Join(UiParts& parts) override;
};

}  // namespace engine
