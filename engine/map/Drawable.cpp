/*
 * Keeps a drawable in the draw list while it is enabled, and paints its meshes with its material
 * and tint. The default DrawOn builds new meshes on each call, while derived classes can pass
 * meshes that they keep to DrawAll.
 */
#include "engine/map/Drawable.h"

#include "engine/base/Archive.h"
#include "engine/map/DrawList.h"
#include "engine/picture/Material.h"
#include "engine/picture/Mesh.h"
#include "engine/picture/Painter.h"

namespace engine {

void Drawable::Describe(Archive& archive) {
    archive("color", color)("sorting", sorting)("order", order)("material", material);
}

void Drawable::OnEnable() { DrawList::Get().Add(*this); }

void Drawable::OnDisable() { DrawList::Get().Remove(*this); }

Material& Drawable::OwnMaterial() { return MakeOwn(material, own); }

void Drawable::DrawOn(Painter& painter, const Placement& placement) const {
    std::vector<Mesh> meshes;
    Build(meshes);
    DrawAll(meshes, painter, placement);
}

void Drawable::DrawAll(const std::vector<Mesh>& meshes, Painter& painter, const Placement& placement) const {
    Placement tinted = placement;
    // Multiplies, so that a tint from the caller still has its effect.
    tinted.tint = placement.tint * Tint();
    for (const Mesh& mesh : meshes)
        painter.Draw(mesh, material.get(), tinted);
}

}  // namespace engine
