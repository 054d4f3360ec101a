#include "framework/clans/chat/shared/FeedSizeFitter.h"

#include "engine/base/Archive.h"
#include "engine/canvas/UiRect.h"
#include "engine/screen/Screen.h"

namespace framework {

void FeedSizeFitter::Describe(engine::Archive& archive) {
    archive("referenceResolution", referenceResolution)("normalizedPadding", normalizedPadding);
}

void FeedSizeFitter::OnStart() {
    const engine::Screen& screen = engine::Screen::Get();
    if (static_cast<float>(screen.width) / referenceResolution.x <=
        static_cast<float>(screen.height) / referenceResolution.y)
        return;
    auto* rect = engine::UiRect::Of(*Owner());
    rect->anchorMin.x = normalizedPadding;
    rect->anchorMax.x = 1 - normalizedPadding;
}

}  // namespace framework
