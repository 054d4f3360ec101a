#pragma once

#include "engine/base/Numbers.h"

namespace engine {

// Decides the place of an object, as the rectangle of a widget does.
class Positioner {
public:
    virtual Vec2 Local() const = 0;
    virtual void MoveTo(Vec2 local) = 0;

protected:
    ~Positioner() = default;
};

}  // namespace engine
