/*
 * Enters this mask in the given parts unless they already have one.
 */
#include "engine/canvas/Mask.h"

namespace engine {

void Mask::Join(UiParts& parts) {
    if (!parts.mask)
        parts.mask = this;
}

}  // namespace engine
