/*
 * Turns the described flag anchoredToTop into the direction of the slide: true gives {0, 1}, false
 * {0, -1}.
 */
#include "framework/clans/panels/widgets/EdgeAnchoredMark.h"

#include "engine/base/Archive.h"

namespace framework {

void EdgeAnchoredMark::Describe(engine::Archive& archive) {
    bool anchoredToTop = from.y > 0;
    archive("anchoredToTop", anchoredToTop);
    from = {0, anchoredToTop ? 1.0f : -1.0f};
}

}  // namespace framework
