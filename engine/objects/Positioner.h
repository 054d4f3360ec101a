#pragma once

#include "engine/base/Numbers.h"

namespace engine {

// Decides the place of an object. The rectangle of a widget, for example, does so.
class Positioner {
public:
    virtual Vec2 Local() const = 0;
    virtual void MoveTo(Vec2 local) = 0;

protected:
    ~Positioner() = default;
};

}  // namespace engine
