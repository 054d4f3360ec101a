/*
 * Shows the Drawable of its own object as a graphic of the canvas. Look takes the drawable out of
 * the world's DrawList, and Build lets it make its meshes, then scales and tints them.
 */
#include "engine/canvas/CanvasShape.h"

#include "engine/base/Archive.h"
#include "engine/canvas/WorldCanvas.h"
#include "engine/map/DrawList.h"
#include "engine/map/Drawable.h"
#include "engine/objects/Object.h"

namespace engine {

void CanvasShape::Describe(Archive& archive) {
    Graphic::Describe(archive);
    archive("scale", scale);
}

Drawable* CanvasShape::Shown() const { return Owner()->Get<Drawable>(); }

Box CanvasShape::Bounds() const {
    const Drawable* shape = Shown();
    const Box bounds = shape ? shape->Bounds() : Box();
    return {bounds.min * scale, bounds.size * scale};
}

Graphic::Change CanvasShape::Look() {
    if (Drawable* shape = Shown())
        DrawList::Get().Remove(*shape);  // the canvas draws it, so the world must not
    // Changes of the shape aren't compared here, so it is built anew in each frame.
    return Change::Picture;
}

void CanvasShape::Build(std::vector<Mesh>& out) const {
    Drawable* shape = Shown();
    if (!shape || !shape->IsEnabled())
        return;
    shape->ShowAt(scale * PixelsPerUnit());
    shape->Build(out);
    const Color tint = shape->Tint();
    // This changes all meshes in `out`, even those from before the call, so callers must pass an
    // empty list.
    for (Mesh& mesh : out)
        for (Vertex& corner : mesh.corners) {
            corner.position *= scale;
            corner.color = corner.color * tint;
        }
}

}  // namespace engine
