#pragma once

#include "engine/base/Numbers.h"

namespace engine {

// Decides an object's place in its stead, such as the rectangle of a widget.
class Positioner {
public:
    virtual Vec2 Local() const = 0;
    virtual void MoveTo(Vec2 local) = 0;

protected:
    ~Positioner() = default;
};

}  // namespace engine
