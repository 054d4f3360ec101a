#include "game/ui/battle/ToGoldmineArrow.h"

#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/ScrollView.h"
#include "game/goods/GoldMine.h"

namespace game {

void ToGoldmineArrow::Describe(engine::Archive& archive) {
    archive("icon", icon)("goldmineObject", goldmineObject)("scroll", scroll)("contentScroll", contentScroll);
}

void ToGoldmineArrow::OnEnable() {
    scroll->onChanged.Connect(this, [this](engine::Vec2) { Check(); });
    icon->SetActive(GoldMine().IsFull());
}

void ToGoldmineArrow::OnDisable() { scroll->onChanged.Disconnect(this); }

void ToGoldmineArrow::Check() const {
    constexpr float farAway = -600;
    icon->SetActive(GoldMine().IsFull() && goldmineObject->IsActive() && contentScroll->position.x <= farAway);
}

void ToGoldmineArrow::OnPress(engine::PointerEvent&) {
    constexpr float scrolls = 0.3f;
    scroll->SetEnabled(false);
    engine::Animate(contentScroll.Get(), &engine::UiRect::position, {}, scrolls).OnDone([this] {
        scroll->SetEnabled(true);
        Check();
    });
}

}  // namespace game
