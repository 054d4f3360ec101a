#pragma once

#include "engine/canvas/UiPart.h"

namespace engine {

// While it is enabled, hides everything outside its rectangle that belongs to objects below it.
class Mask : public UiPart {
public:
    void Join(UiParts& parts) override;
};

}  // namespace engine
