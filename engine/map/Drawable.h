#pragma once

#include <memory>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/map/Sorting.h"
#include "engine/objects/Component.h"

namespace engine {

class Material;
class Painter;
struct Mesh;
struct Placement;

// Something that is drawn in the world. A CanvasShape can show it inside a canvas.
class Drawable : public Component {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;  // derived classes that override these two must call them
    void OnDisable() override;

    Color color;
    int order = 0;  // order within `sorting`; equal ones are drawn by depth, from far to near, then by the object tree
    Sorting sorting;
    std::shared_ptr<Material> material;  // may be shared with others; null: the plain material
    Material& OwnMaterial();  // returns a material that only this drawable uses, and copies a shared one for that

    virtual Box Bounds() const = 0;  // local units, y up
    // A box that surely contains Bounds; it may be larger if that is faster to compute.
    virtual Box Reach() const { return Bounds(); }
    virtual void Build(std::vector<Mesh>& out) const = 0;  // in local units, y up
    // The colour for the meshes of Build; white if they are coloured already.
    virtual Color Tint() const { return color; }

    // Called before Build if a CanvasShape shows the drawable, so that it can choose finer pictures. `pixels`: the size
    // of a local unit on the screen.
    virtual void ShowAt(float pixels) {}

    // Draws it; `placement` converts local units to pixels. Override this to draw more than the meshes of Build, or to
    // keep meshes from frame to frame if there are very many such drawables.
    virtual void DrawOn(Painter& painter, const Placement& placement) const;

protected:
    void DrawAll(const std::vector<Mesh>& meshes, Painter& painter, const Placement& placement) const;

private:
    friend class DrawList;

    std::shared_ptr<Material> own;
    int place = -1;
};

}  // namespace engine
