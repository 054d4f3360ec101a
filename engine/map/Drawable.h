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

// Seen in the world; a CanvasShape shows it inside a canvas.
class Drawable : public Component {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;  // who overrides these two calls them, too
    void OnDisable() override;

    Color color;    // multiplies the picture's own
    int order = 0;  // within `sorting`; then comes depth, far to near, then the tree
    Sorting sorting;
    std::shared_ptr<Material> material;  // shared; none = plain
    Material& OwnMaterial();             // a copy for this one alone, made at the first call

    virtual Box Bounds() const = 0;                        // local units, y up
    virtual Box Reach() const { return Bounds(); }         // may be larger, where that is sooner known
    virtual void Build(std::vector<Mesh>& out) const = 0;  // adds what to draw, in local units, y up
    virtual Color Tint() const { return color; }  // of what Build gave; white where it holds the colour already

    // The picture is shown where a local unit covers so many pixels, and may use finer pictures from now on.
    virtual void ShowAt(float pixels) {}

    // Draws it where a local unit has the given place in pixels. For those that draw more than meshes of their own, and
    // for those so many that they keep theirs.
    virtual void DrawOn(Painter& painter, const Placement& placement) const;

protected:
    // What Build gave, in the tint of the whole.
    void DrawAll(const std::vector<Mesh>& meshes, Painter& painter, const Placement& placement) const;

private:
    friend class DrawList;

    std::shared_ptr<Material> own;
    int place = -1;  // in the list of what can be seen
};

}  // namespace engine
