#include "game/ui/battle/panel/ControlGradientInMenu.h"

#include <algorithm>

#include "engine/canvas/Image.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/ScrollView.h"

namespace game {

void ControlGradientInMenu::Describe(engine::Archive& archive) {
    archive("scrollRect", scrollRect)("startDetect", startDetect);
}

void ControlGradientInMenu::OnStart() {
    scrollRect->onChanged.Connect(this, [this](engine::Vec2) { Fade(); });
}

void ControlGradientInMenu::Fade() const {
    const float left = std::clamp(scrollRect->Normalized().y, 0.0f, 1.0f);  // 1: the top is shown
    Owner()->Get<engine::Image>()->color.a = left < startDetect ? left / startDetect : 1;
}

}  // namespace game
