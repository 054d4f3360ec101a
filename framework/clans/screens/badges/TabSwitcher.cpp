#include "framework/clans/screens/badges/TabSwitcher.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Toggle.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/clans/AlertsBuilder.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"

namespace framework {

void TabSwitcher::Describe(engine::Archive& archive) {
    archive.Needs("Tabs/Badges", toggles[0]).Needs("Tabs/Get", toggles[1]).Needs("Tabs/Buy", toggles[2]);
    archive.Needs("Content/Badges", containers[0]).Needs("Content/Get", containers[1]);
    archive.Needs("Content/Buy", containers[2]).Needs("List", rootScroll).Needs("Shadow", scrollShadow);
    archive("defaultTab", defaultTab);
}

void TabSwitcher::OnStart() {
    for (const TabType tab : {TabType::Badges, TabType::Get, TabType::Buy})
        Toggle(tab).onChanged.Connect(this, [this, tab](bool on) {
            if (on)
                Select(tab);
        });
    rootScroll->onChanged.Connect(this, &TabSwitcher::ShowShadow);
    scrollShadow->color.a = 0;
    Toggle(TabType::Buy).Owner()->SetActive(ClanCore::Get().Params.playerBadgeParams.StoreEnabled);
    ShowWhetherCanBuy();
    Toggle(defaultTab).SetOn(true, false);
    Select(defaultTab);
}

void TabSwitcher::OnUpdate() {
    if (canBuy != ClanCore::Get().PlayerBadges()->CanSetActiveBadge())
        ShowWhetherCanBuy();
}

void TabSwitcher::ShowWhetherCanBuy() {
    constexpr float disabledAlpha = 0.4f;
    canBuy = ClanCore::Get().PlayerBadges()->CanSetActiveBadge();
    for (engine::Text* title : Toggle(TabType::Buy).Owner()->GetBelow<engine::Text>())
        title->color.a = canBuy ? 1 : disabledAlpha;
    for (engine::Toggle::Colors& colors : Toggle(TabType::Buy).colors)
        colors.off.a = canBuy ? 1 : disabledAlpha;
}

void TabSwitcher::Select(TabType tab) {
    if (tab == currentTab)
        return;
    if (tab == TabType::Buy && !canBuy) {
        Toggle(currentTab).SetOn(true, false);
        return QNGC::Feature<AlertsFeature>()->AddAlert(
            AlertsBuilder::BadgesProAlert([] { ClanCore::Get().Game().PurchaseSubscription({}, {}); }, {}));
    }
    currentTab = tab;
    for (std::size_t i = 0; i < containers.size(); ++i)
        containers[i]->SetActive(i == static_cast<std::size_t>(tab));
    rootScroll->Stop();
    rootScroll->SetNormalized({0, 1});
}

void TabSwitcher::ShowShadow(engine::Vec2 position) {
    constexpr float nearTop = 0.95f, fading = 0.2f;
    const float next = position.y >= nearTop ? 0 : 1;
    if (currentTab != TabType::Badges || next == shadow)
        return;
    shadow = next;
    engine::StopTweens(scrollShadow.Get());
    engine::Fade(scrollShadow.Get(), shadow, fading).RealTime();
}

}  // namespace framework
