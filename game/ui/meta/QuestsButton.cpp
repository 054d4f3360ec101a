/*
 * Runs the menu's quests button: it opens the quests panel, and shows a badge with the number of
 * rewards to collect and a mark for a chest that can be opened. OnStart subscribes to the
 * feature's events, and each of them leads to a full refresh in UpdateView.
 */
#include "game/ui/meta/QuestsButton.h"

#include <algorithm>
#include <string>

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/core/QNGC.h"
#include "framework/quests/QuestsFeature.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "game/common/P.h"
#include "game/quests/QuestsManager.h"

namespace game {

void QuestsButton::Describe(engine::Archive& archive) {
    archive.Needs("Badge", container).Needs("Badge/Amount", text).Needs("Chest", chestMark);
}

void QuestsButton::OnStart() {
    auto* quests = framework::QNGC::Feature<framework::QuestsFeature>();
    // Without the quests feature the button is hidden and nothing is connected.
    Owner()->SetActive(quests);
    if (!quests)
        return;
    engine::Beside<engine::Button>(*this).onClick.Connect(this, &QuestsButton::OpenQuestsPanel);
    const auto update = [this](const auto&) { UpdateView(); };
    quests->OnQuestRewardTaken.Connect(this, update);
    quests->OnQuestProgressChanged.Connect(this, update);
    quests->OnBlockReset.Connect(this, update);
    quests->OnChestRewardTaken.Connect(this, update);
    quests->OnCheckTimerUpdated.Connect(this, update);
    // The events report only later changes, so the first state is drawn here.
    UpdateView();
}

void QuestsButton::OpenQuestsPanel() {
    P::Get().Screens()->CoreScreensSystem().OpenFragment(framework::CoreFragmentKind::Quests);
}

// Needs the quests feature; OnStart calls and connects this only after finding it.
void QuestsButton::UpdateView() {
    const int count = QuestsManager::Get().CheckRewardCount();
    container->SetActive(count > 0);
    text->text = std::to_string(count);
    const auto& blocks = framework::QNGC::Feature<framework::QuestsFeature>()->QuestsBlocks();
    // A block may have no chest, so that is tested first.
    chestMark->SetActive(std::ranges::any_of(
        blocks, [](const auto& block) { return block->QuestBlockChest() && block->QuestBlockChest()->CanBeOpened(); }));
}

}  // namespace game
