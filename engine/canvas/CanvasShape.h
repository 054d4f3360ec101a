#pragma once

#include "engine/canvas/Graphic.h"

namespace engine {

class Drawable;

// Draws the skeleton or the particles of its object inside a canvas.
class CanvasShape : public Graphic {
public:
    void Describe(Archive& archive) override;

    float scale = 1;  // canvas units per unit of the shape

    Box Bounds() const;                                         // a box around the present pose, in canvas units
    bool Contains(Vec2 local) const override { return false; }  // it never receives touches

    void Build(std::vector<Mesh>& out) const override;
    Change Look() override;

private:
    Drawable* Shown() const;
};

}  // namespace engine
