/*
 * Names a zone's fields for the archive; joining or leaving makes Navigation mark the surfaces of
 * its kind for repainting.
 */
#include "engine/paths/NavZone.h"

#include "engine/base/Archive.h"
#include "engine/paths/Navigation.h"

namespace engine {

void NavZone::Describe(Archive& archive) { archive("outline", outline)("kind", kind)("area", area); }

void NavZone::OnEnable() { Navigation::Get().Join(*this); }

void NavZone::OnDisable() { Navigation::Get().Leave(*this); }

}  // namespace engine
