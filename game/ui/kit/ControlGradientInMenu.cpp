#include "game/ui/kit/ControlGradientInMenu.h"

#include <algorithm>

#include "engine/canvas/Image.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/ScrollView.h"

namespace game {

void ControlGradientInMenu::Describe(engine::Archive& archive) {
    archive("scrollRect", scrollRect)("startDetect", startDetect);
}

void ControlGradientInMenu::OnStart() {
    if (!scrollRect)
        scrollRect = &engine::Above<engine::ScrollView>(*this);
    scrollRect->onChanged.Connect(this, [this](engine::Vec2) { Fade(); });
    Fade();
}

void ControlGradientInMenu::SetImageAlpha(float alpha) const { Owner()->Get<engine::Image>()->color.a = alpha; }

void ControlGradientInMenu::Fade() const {
    if (scrollRect->Hidden().y <= 1)
        return SetImageAlpha(0);
    const float left = std::clamp(scrollRect->Normalized().y, 0.0f, 1.0f);  // 1 at the top of the list, 0 at its end
    SetImageAlpha(left < startDetect ? left / startDetect : 1);
}

}  // namespace game
