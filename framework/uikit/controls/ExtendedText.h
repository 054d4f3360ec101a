#pragma once

#include "engine/canvas/Text.h"

namespace framework {

// One line of text that ends in dots if it is too long.
class ExtendedText : public engine::Text {
public:
    ExtendedText() {
        style.wrap = false;
        style.overflow = engine::Overflow::Dots;
    }
};

}  // namespace framework
