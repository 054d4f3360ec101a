#include "engine/canvas/Graphic.h"

#include "engine/base/Archive.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"
#include "engine/picture/Material.h"

namespace engine {

namespace {
// While an element's scale changes, letters and pictures are only stretched. They are drawn sharply when it hasn't
// changed for this number of frames.
constexpr int framesUntilSharp = 6;
// Pixels per canvas unit. Letters that were drawn smaller than this look bad when they are stretched. So while such an
// element grows, it is drawn again whenever its size has doubled.
constexpr float hardlySeen = 0.5f;
}  // namespace

void Graphic::Describe(Archive& archive) {
    archive("color", color)("takesTouches", takesTouches)("showsWorld", showsWorld)("material", material);
}

void Graphic::Join(UiParts& parts) {
    if (!parts.graphic)
        parts.graphic = this;
}

Material& Graphic::OwnMaterial() { return MakeOwn(material, own); }

int Graphic::Depth() const { return IsEnabled() && Owner()->IsActive() ? depth : -1; }

bool Graphic::Contains(Vec2 local) const { return Area().Contains(local); }

bool Graphic::MustBuildForNewSize() {
    if (pixelsPerUnit == builtPixelsPerUnit || mustBuild)
        return false;
    if (builtPixelsPerUnit < hardlySeen && pixelsPerUnit > 2 * builtPixelsPerUnit)
        return true;
    stillFrames = pixelsPerUnit == lastPixelsPerUnit ? stillFrames + 1 : 0;
    lastPixelsPerUnit = pixelsPerUnit;
    return stillFrames >= framesUntilSharp;
}

Extent Graphic::Natural(int axis) const { return {}; }

Box Graphic::Area() const {
    const UiRect* rect = Rect();
    return rect ? rect->Local() : Box();
}

}  // namespace engine
