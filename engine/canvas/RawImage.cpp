/*
 * Draws a part of a texture, or a plain area without one, as a single quad. Texture and part both
 * determine the natural size, so `Look` reports a change of either as a change of size.
 */
#include "engine/canvas/RawImage.h"

#include "engine/base/Archive.h"
#include "engine/canvas/UiRect.h"
#include "engine/picture/Mesh.h"
#include "engine/picture/Texture.h"

namespace engine {

void RawImage::Describe(Archive& archive) {
    Graphic::Describe(archive);
    archive("texture", texture)("part", part);
}

void RawImage::SetNativeSize() {
    UiRect* rect = texture ? Rect() : nullptr;
    if (!rect)
        return;
    rect->anchorMax = rect->anchorMin;
    rect->SetSize({Natural(0).preferred, Natural(1).preferred});
}

Extent RawImage::Natural(int axis) const {
    if (!texture)
        return {};
    return {.preferred = axis == 0 ? texture->Width() * part.size.x : texture->Height() * part.size.y};
}

void RawImage::Build(std::vector<Mesh>& out) const {
    const Box area = Area();
    if (area.size.x <= 0 || area.size.y <= 0)
        return;
    Mesh& mesh = out.emplace_back();
    mesh.texture = texture;
    // `part` counts from the bottom but v from the top: the lowest quarter, with y 0 and height
    // 0.25, starts at v = 0.75.
    mesh.AddQuad(area, {{part.min.x, 1 - part.min.y - part.size.y}, part.size}, Color());
}

Graphic::Change RawImage::Look() {
    if (texture.get() == seenTexture && part == seenPart)
        return Change::None;
    // Kept for comparison only; it is not dereferenced and doesn't keep the texture alive.
    seenTexture = texture.get();
    seenPart = part;
    return Change::Size;
}

}  // namespace engine
