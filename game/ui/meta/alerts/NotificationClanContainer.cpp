#include "game/ui/meta/alerts/NotificationClanContainer.h"

#include <string>

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "framework/core/QNGC.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "game/common/P.h"

namespace game {

namespace {

const framework::IClanStatus* Clans() {
    auto* screens = framework::QNGC::Feature<framework::ScreensFeature>();
    return screens ? screens->CoreScreensSystem().Factory.Clans : nullptr;
}

}  // namespace

void NotificationClanContainer::Describe(engine::Archive& archive) {
    archive.Needs("Badge", container).Needs("Badge/Amount", text);
}

void NotificationClanContainer::OnStart() {
    if (auto* screens = framework::QNGC::Feature<framework::ScreensFeature>())
        screens->CoreScreensSystem().ClanPanels.OnShowStateChanged.Connect(this, [this](bool) { Redraw(); });
    Redraw();
}

void NotificationClanContainer::OnUpdate() {
    constexpr std::int64_t delayTime = 300;  // seconds
    const std::int64_t now = P::Get().GetTimeSeconds();
    const framework::IClanStatus* clans = Clans();
    if (clans && lastTime + delayTime < now) {
        lastTime = now;
        clans->CheckCounters();
    }
    Redraw();
}

void NotificationClanContainer::Redraw() const {
    const framework::IClanStatus* clans = Clans();
    const std::int64_t unread = clans ? clans->UnreadedMessageCount() : 0;
    container->SetActive(unread > 0);
    if (unread > 0)
        text->text = std::to_string(unread);
}

}  // namespace game
