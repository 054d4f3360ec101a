#include "game/ui/meta/BattlePassButtonContainer.h"

#include <algorithm>
#include <string>

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/core/Waits.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/core/QNGC.h"
#include "framework/quests/battlepass/BattlePassFeature.h"
#include "framework/quests/battlepass/BattlePassFragmentOptions.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "game/common/P.h"

namespace game {

void BattlePassButtonContainer::Describe(engine::Archive& archive) {
    archive.Needs("Progress", progressContainer).Needs("Progress/Fill", progress);
    archive.Needs("Progress/Amount", progressText).Needs("Hint", infoLockContainer);
    archive.Needs("Badge", badge).Needs("Badge/Amount", waiting);
}

void BattlePassButtonContainer::OnStart() {
    battlePass = framework::QNGC::Feature<framework::BattlePassFeature>();
    if (!battlePass)
        return Owner()->SetActive(false);
    for (const auto& pass : battlePass->BattlePassInstances())
        pass->OnDataChanged.Connect(this, &BattlePassButtonContainer::UpdateView);
    engine::Beside<engine::Button>(*this).onClick.Connect(this, &BattlePassButtonContainer::OpenBattlePass);
    Start(Follow());
}

engine::Task<> BattlePassButtonContainer::Follow() {
    for (;;) {  // checks again because a season ends without an event
        UpdateView();
        co_await engine::RealSeconds(10);
    }
}

void BattlePassButtonContainer::UpdateView() {
    const framework::BattlePassInstance* pass = battlePass->Running();
    const int rewards = pass ? pass->RewardsWaiting() : 0;
    badge->SetActive(rewards > 0);
    waiting->text = std::to_string(rewards);
    progressContainer->SetActive(pass);
    if (!pass)
        return;
    const std::int64_t level = pass->LevelPoints();
    // the bar is full while a reward can be collected
    const std::int64_t points = pass->Points() + (rewards > 0 ? level : 0);
    progress->fillAmount = std::min(1.0f, static_cast<float>(points) / static_cast<float>(level));
    progressText->text = std::to_string(points) + "/" + std::to_string(level);
}

void BattlePassButtonContainer::OpenBattlePass() {
    if (framework::BattlePassInstance* pass = battlePass->Running())
        P::Get().Screens()->CoreScreensSystem().OpenFragment(
            framework::CoreFragmentKind::BattlePass, std::make_shared<framework::BattlePassFragmentOptions>(*pass));
}

void BattlePassButtonContainer::OnPress(engine::PointerEvent&) {
    infoLockContainer->SetActive(!progressContainer->IsActiveSelf());
}

void BattlePassButtonContainer::OnRelease(engine::PointerEvent&) { infoLockContainer->SetActive(false); }
void BattlePassButtonContainer::OnDisable() { infoLockContainer->SetActive(false); }

}  // namespace game
