#pragma once

#include <memory>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/canvas/Extent.h"
#include "engine/canvas/UiPart.h"
#include "engine/picture/Mesh.h"

namespace engine {

class Material;

// Something to see on a canvas, and to touch.
class Graphic : public UiPart {
public:
    // What the canvas has to do again since it last looked.
    enum class Change { None, Picture, Size };  // Size: what it asks of its layout, and so its picture, too

    void Describe(Archive& archive) override;
    void Join(UiParts& parts) override;

    Color color;  // tints and groups multiply it when it is drawn
    bool takesTouches = true;
    bool showsWorld = false;             // a touch area over the battle: what lies behind it is touched, too
    std::shared_ptr<Material> material;  // shared; none = plain
    Material& OwnMaterial();             // a copy for this graphic alone, made at the first call
    // Of the widget that it belongs to; never described, never seen by `color` and `material`.
    Color tint;
    bool greyed = false;

    int Depth() const;                                     // place in its canvas's drawing order; -1 = not drawn
    virtual bool Contains(Vec2 local) const;               // the rectangle
    virtual Extent Natural(int axis) const;                // for the layout
    virtual void Build(std::vector<Mesh>& out) const = 0;  // what to draw, in local units, y up

    // Compares the fields with those of the last call. Without an override the graphic is built anew in each frame.
    virtual Change Look() { return Change::Picture; }

protected:
    Box Area() const;  // its rectangle, around the pivot

    float PixelsPerUnit() const { return pixelsPerUnit; }  // how large it is drawn now

private:
    friend class CanvasPicture;
    friend class CanvasTree;

    std::shared_ptr<Material> own;
    int depth = -1;
    bool IsStretched();  // drawn at another size than it was built for, and that for a while

    float pixelsPerUnit = 1, lastPixelsPerUnit = 1;
    int stillFrames = 0;

    // What Build gave.
    float builtPixelsPerUnit = 0;
    std::vector<Mesh> built;
    Box builtArea;
    bool mustBuild = true;
};

}  // namespace engine
