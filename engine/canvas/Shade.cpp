/*
 * Draws the world of the camera `mask` into a texture and then multiplies the picture with it. The
 * texture is the mask's own target if it has one, otherwise one kept here.
 */
#include "engine/canvas/Shade.h"

#include "engine/base/Archive.h"
#include "engine/map/Camera.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Material.h"
#include "engine/picture/Mesh.h"
#include "engine/picture/Painter.h"
#include "engine/picture/Texture.h"

namespace engine {

void Shade::Describe(Archive& archive) { archive("mask", mask)("outside", outside)("amount", amount); }

void Shade::Draw(Painter& painter, Camera& camera) const {
    if (!mask || amount <= 0)
        return;
    std::shared_ptr<Texture> light = mask->target;
    if (!light) {
        const Vec2 size = mask->Pixels();
        // The texture is reused between calls and replaced only when the mask's pixel size
        // changes.
        if (!own || Vec2{static_cast<float>(own->Width()), static_cast<float>(own->Height())} != size)
            own = Texture::Target(static_cast<int>(size.x), static_cast<int>(size.y));
        light = own;
    }
    painter.PushTarget(*light);
    // The alpha of `outside` is ignored.
    painter.Clear(Mix({}, {outside.r, outside.g, outside.b, 1}, amount));
    painter.BeginShapes();
    mask->DrawWorld(painter);
    painter.EndShapes();
    painter.PopTarget();

    static const Material multiply = [] {
        Material material;
        material.blend = Blend::Multiply;
        return material;
    }();
    const Box part = camera.Part();
    Mesh mesh{light, {}, {}};
    // Converts from y upwards to y downwards: with a height of 600, a part whose top is at 400
    // starts at 200. The negative v size flips the texture to match.
    mesh.AddQuad(Box{{part.min.x, camera.Pixels().y - part.Max().y}, part.size}, {{0, 1}, {1, -1}}, {});
    painter.Draw(mesh, &multiply);
}

}  // namespace engine
