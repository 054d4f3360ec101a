#include "engine/canvas/CanvasShape.h"

#include "engine/base/Archive.h"
#include "engine/canvas/WorldCanvas.h"
#include "engine/map/Drawable.h"
#include "engine/objects/Object.h"

namespace engine {

void CanvasShape::Describe(Archive& archive) {
    Graphic::Describe(archive);
    archive("scale", scale);
}

const Drawable* CanvasShape::Shown() const { return Owner()->Get<Drawable>(); }

Box CanvasShape::Bounds() const {
    const Drawable* shape = Shown();
    const Box bounds = shape ? shape->Bounds() : Box();
    return {bounds.min * scale, bounds.size * scale};
}

void CanvasShape::Build(std::vector<Mesh>& out) const {
    const Drawable* shape = Shown();
    if (!shape || !shape->IsEnabled())
        return;
    shape->Build(out);
    for (Mesh& mesh : out)
        for (Vertex& corner : mesh.corners) {
            corner.position *= scale;
            corner.color = corner.color * shape->color;
        }
}

}  // namespace engine
