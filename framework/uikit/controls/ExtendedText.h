#pragma once

#include "engine/canvas/Text.h"

namespace framework {

// One line that ends in dots where it would be too long.
class ExtendedText : public engine::Text {
public:
    ExtendedText() {
        style.wrap = false;
        style.overflow = engine::Overflow::Dots;
    }
};

}  // namespace framework
