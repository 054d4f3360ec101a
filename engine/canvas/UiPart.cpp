/*
 * Looks up the rectangle of the object that carries the component; null if it has none.
 */
#include "engine/canvas/UiPart.h"

#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"

namespace engine {

UiRect* UiPart::Rect() const { return UiRect::Of(*Owner()); }

}  // namespace engine
