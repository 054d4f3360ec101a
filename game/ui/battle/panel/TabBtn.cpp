#include "game/ui/battle/panel/TabBtn.h"

#include <cmath>

#include "engine/canvas/Image.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Broker.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/ScrollView.h"
#include "game/common/IGameMessage.h"

namespace game {

namespace {

constexpr float scrolls = 0.2f;
constexpr float near = 30;  // canvas units; a tab is highlighted when the list is this near to the tab's part

}  // namespace

void TabBtn::Describe(engine::Archive& archive) {
    archive("selectSprite", selectSprite)("normSprite", normSprite)("scrollView", scrollView)("lockIcon", lockIcon)(
        "PositionContent", PositionContent);
}

void TabBtn::OnStart() {
    Owner()->Get<engine::Image>()->sprite = normSprite;
    engine::Broker::Get().Connect(this, MessageID::DeselectAllTabBtn, &TabBtn::OnDeselectAll);
    scrollView->onChanged.Connect(this, [this](engine::Vec2) { SetSelectedByScrollValue(); });
}

void TabBtn::OnDeselectAll(const IGameMessage&) { Owner()->Get<engine::Image>()->sprite = normSprite; }

void TabBtn::SetSelectedByScrollValue() {
    if (isBlock || std::abs(scrollView->content->position.y - PositionContent.y) >= near)
        return;
    Publish(EmptyMsg(MessageID::DeselectAllTabBtn));
    Owner()->Get<engine::Image>()->sprite = selectSprite;
}

void TabBtn::Select() {
    if (!isBlock)
        SnapTo();
}

void TabBtn::SnapTo() const {
    scrollView->Stop();
    engine::Animate(scrollView->content.Get(), &engine::UiRect::position, PositionContent, scrolls)
        .With(engine::Ease::OutExpo);
}

void TabBtn::MoveScrollToNormalPositionY(float y) const {
    const engine::Vec2 from = scrollView->Normalized();
    engine::Animate(scrollView.Get(), scrolls, [view = scrollView, from, y](float share) {
        view->SetNormalized({from.x, engine::Mix(from.y, y, share)});
    }).With(engine::Ease::OutExpo);
}

void TabBtn::SetLock(bool isLocked) {
    isBlock = isLocked;
    if (lockIcon)
        lockIcon->SetActive(isLocked);
}

}  // namespace game
