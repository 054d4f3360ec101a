/*
 * Names a surface's fields for the archive and enters it in Navigation, which keeps a level for it
 * while it is enabled.
 */
#include "engine/paths/NavSurface.h"

#include "engine/base/Archive.h"
#include "engine/paths/Navigation.h"

namespace engine {

void NavSurface::Describe(Archive& archive) { archive("kind", kind)("area", area)("size", size)("margin", margin); }

void NavSurface::OnEnable() { Navigation::Get().Join(*this); }

void NavSurface::OnDisable() { Navigation::Get().Leave(*this); }

}  // namespace engine
