#include "engine/canvas/Shade.h"

#include "engine/base/Archive.h"
#include "engine/map/Camera.h"
#include "engine/objects/Pick.h"

namespace engine {

void Shade::Describe(Archive& archive) { archive("mask", mask)("outside", outside)("amount", amount); }

void Shade::Draw(Painter& painter, Camera& camera) const {}

}  // namespace engine
