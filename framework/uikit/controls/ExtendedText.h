#pragma once

#include "engine/canvas/Text.h"

namespace framework {

class ExtendedText : public engine::Text {
public:
    ExtendedText() {
        style.wrap = false;
        style.overflow = engine::Overflow::Dots;
    }
};

}  // namespace framework
