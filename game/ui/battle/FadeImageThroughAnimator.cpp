#include "game/ui/battle/FadeImageThroughAnimator.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Object.h"

namespace game {

void FadeImageThroughAnimator::Describe(engine::Archive& archive) { archive("alpha", alpha); }

void FadeImageThroughAnimator::OnUpdate() {
    if (std::exchange(lastAlpha, alpha) != alpha)
        Owner()->Get<engine::Image>()->color.a = alpha;
}

}  // namespace game
