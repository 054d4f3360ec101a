#pragma once

#include <memory>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/canvas/Extent.h"
#include "engine/canvas/UiPart.h"
#include "engine/picture/Mesh.h"

namespace engine {

class Material;

class Graphic : public UiPart {
public:
    // What has changed since the last call of Look. After Size, the layout may change as well as the picture.
    enum class Change { None, Picture, Size };

    void Describe(Archive& archive) override;
    void Join(UiParts& parts) override;

    Color color;
    bool takesTouches = true;
    bool showsWorld = false;  // true for a touch area over the battle: touches also reach the objects behind it
    std::shared_ptr<Material> material;  // may be shared with others; null: the plain material
    Material& OwnMaterial();  // returns a material that only this graphic uses, and copies a shared one for that
    // Only code sets these two, for example while a button is pressed or disabled. `tint` is multiplied with `color`.
    Color tint;
    bool greyed = false;

    int Depth() const;  // its position in the canvas's drawing order; -1 while it is switched off
    virtual bool Contains(Vec2 local) const;
    virtual Extent Natural(int axis) const;
    virtual void Build(std::vector<Mesh>& out) const = 0;  // in local units, y up

    // Compares the fields with their values at the last call. A graphic that doesn't override this is built anew in
    // each frame.
    virtual Change Look() { return Change::Picture; }

protected:
    Box Area() const;

    float PixelsPerUnit() const { return pixelsPerUnit; }

private:
    friend class CanvasPicture;
    friend class CanvasTree;

    std::shared_ptr<Material> own;
    int depth = -1;
    bool MustBuildForNewSize();

    float pixelsPerUnit = 1, lastPixelsPerUnit = 1;
    int stillFrames = 0;

    float builtPixelsPerUnit = 0;
    std::vector<Mesh> built;
    Box builtArea;
    bool mustBuild = true;
};

}  // namespace engine
