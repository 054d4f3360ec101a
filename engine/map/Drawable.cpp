#include "engine/map/Drawable.h"

#include "engine/base/Archive.h"
#include "engine/map/DrawList.h"
#include "engine/objects/LayerNames.h"
#include "engine/picture/Material.h"
#include "engine/picture/Mesh.h"
#include "engine/picture/Painter.h"

namespace engine {

void Drawable::Describe(Archive& archive) {
    archive("color", color)("sorting", sorting)("order", order)("material", material);
    if (archive.Reading() && sorting != placedSorting)
        LayerNames::Sorting().Check(archive, sorting);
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
    tinted.tint = placement.tint * Tint();
    for (const Mesh& mesh : meshes)
        painter.Draw(mesh, material.get(), tinted);
}

int Drawable::SortingPlace() const {
    if (sortingPlace < 0 || placedSorting != sorting) {
        placedSorting = sorting;
        sortingPlace = LayerNames::Sorting().PlaceOf(sorting);
    }
    return sortingPlace;
}

}  // namespace engine
