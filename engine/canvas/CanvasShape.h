#pragma once

#include "engine/canvas/Graphic.h"

namespace engine {

class Drawable;

class CanvasShape : public Graphic {
public:
    void Describe(Archive& archive) override;

    float scale = 1;  // canvas units per unit of the shape

    Box Bounds() const;
    bool Contains(Vec2 local) const override { return false; }

    void Build(std::vector<Mesh>& out) const override;
    Change Look() override;

private:
    Drawable* Shown() const;
};

}  // namespace engine
