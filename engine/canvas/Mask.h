#pragma once

#include "engine/canvas/UiPart.h"

namespace engine {

// An enabled Mask cuts off whatever its object, and everything below it, would draw outside of its rectangle.
class Mask : public UiPart {
public:
    void Join(UiParts& parts) override;
};

}  // namespace engine
