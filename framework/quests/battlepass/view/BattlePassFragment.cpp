/*
 * Shows one battle pass as rows of stages, an info block and a progress line. OnStart() settles
 * which pass it is, fills these parts and marks the pass as viewed. From then on, changes of the
 * pass and the end of a timer redraw them through UpdateViews(), while GoToStage() scrolls just
 * once after the opening.
 */
#include "framework/quests/battlepass/view/BattlePassFragment.h"

#include <algorithm>

#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/ScrollView.h"
#include "framework/core/QNGC.h"
#include "framework/quests/battlepass/BattlePassFeature.h"
#include "framework/quests/battlepass/BattlePassFragmentOptions.h"
#include "framework/quests/battlepass/BattlePassInstance.h"
#include "framework/quests/battlepass/view/InfoBlockController.h"
#include "framework/quests/battlepass/view/ProgressLineController.h"
#include "framework/quests/battlepass/view/SeasonTimer.h"
#include "framework/quests/battlepass/view/StageItemController.h"
#include "framework/uikit/Rows.h"

namespace framework {

void BattlePassFragment::Describe(engine::Archive& archive) {
    CoreFragment::Describe(archive);
    archive.Needs("Info", infoBlockController).Needs("Stages", progressLineController).Needs("Stages/Rows", stages);
}

void BattlePassFragment::OnStart() {
    const auto* options = dynamic_cast<const BattlePassFragmentOptions*>(Options.get());
    // Options of another type count as none and lead to the running pass. If there is no such
    // pass, the fragment closes before it touches its views.
    battlePassInstance = options ? options->BattlePassInstance : QNGC::Feature<BattlePassFeature>()->Running();
    if (!battlePassInstance)
        return CloseRequest();
    std::vector<StageItemData> all;
    for (int level = 1; level <= battlePassInstance->StageCount(); ++level)
        all.push_back({battlePassInstance.Get(), level});
    stages->Show<StageItemController>(all);
    infoBlockController->Inject(*battlePassInstance);
    progressLineController->UpdateViews(*battlePassInstance);
    // Raises OnDataChanged, so it comes before the connection below; otherwise the views just
    // filled would be redrawn at once.
    battlePassInstance->SetBattlePassViewed();
    battlePassInstance->OnDataChanged.Connect(this, &BattlePassFragment::UpdateViews);
    // A season ends by the passing of time, which raises no OnDataChanged, so the timers have to
    // report it.
    for (SeasonTimer* timer : Owner()->GetBelow<SeasonTimer>())
        timer->onEnd.Connect(this, &BattlePassFragment::UpdateViews);
    Start(GoToStage());
}

void BattlePassFragment::UpdateViews() {
    stages->Refresh();
    infoBlockController->UpdateViews();
    progressLineController->UpdateViews(*battlePassInstance);
}

engine::Task<> BattlePassFragment::GoToStage() {
    // The rows were added in this frame, and the sizes read below depend on them.
    co_await engine::EndOfFrame();
    const auto& pass = *battlePassInstance;
    if (!scroll || pass.StageCount() == 0)
        co_return;
    const engine::Vec2 hidden = scroll->content->Size() - scroll->viewport->Size();
    const float all = scroll->vertical ? hidden.y : hidden.x;
    // Counted from 0. If the first reward waits at stage 5, this is 4; at level 5 without a reward
    // it is 3, the stage before the current one.
    const int first = pass.HasReward() ? pass.FirstReward() - 1 : std::max(pass.Level() - 2, 0);
    const float stage = progressLineController->elementSize * static_cast<float>(first);
    // Example: 4 stages of 200 make 800, and with 1600 hidden the way is 0.5. If everything fits,
    // it is 0 and nothing is divided.
    const float way = all > 0 ? std::clamp(stage / all, 0.0f, 1.0f) : 0;
    scroll->SetNormalized(scroll->vertical ? engine::Vec2{0, 1 - way} : engine::Vec2{way, 1});
}

}  // namespace framework
