#include "framework/quests/view/QuestTabListController.h"

#include <algorithm>
#include <tuple>

#include "engine/canvas/UiRect.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "framework/core/QNGC.h"
#include "framework/quests/QuestsFeature.h"
#include "framework/quests/TimeQuestBlock.h"
#include "framework/quests/view/ActiveQuestController.h"
#include "framework/quests/view/QuestBlockChestController.h"
#include "framework/quests/view/QuestBlockTimerController.h"
#include "framework/uikit/Rows.h"
#include "framework/uikit/lists/BaseInfiniteController.h"

namespace framework {

void QuestTabListController::Describe(engine::Archive& archive) {
    archive.Needs("List/Content", list)
        .Needs("List", listRect)
        .Needs("Timer", timerController)
        .Needs("Timer/Reset", resetQuestsButton);
    archive.Needs("Drawer", chestControllerObject).Needs("Drawer/Chest", chestController);
}

void QuestTabListController::OnCreate() { roomForChest = listRect->OffsetMin().y; }

void QuestTabListController::OnStart() {
    auto& feature = *QNGC::Feature<QuestsFeature>();
    feature.OnQuestRewardTaken.Connect(this, &QuestTabListController::OnQuestRewardTaken);
    feature.OnQuestProgressChanged.Connect(this, &QuestTabListController::UpdateQuest);
    feature.OnChestRewardTaken.Connect(this, &QuestTabListController::OnBlockRewardTaken);
    resetQuestsButton->onClick.Connect(this, [this] {
        if (block)
            QNGC::Feature<QuestsFeature>()->ShowResetQuestsAlert(block->Id());
    });
}

void QuestTabListController::SetData(std::shared_ptr<BaseQuestBlock> next, bool startShowAnimation) {
    block = std::move(next);
    ShowQuests(block ? Sorted() : std::vector<QuestPtr>());
    if (auto* view = engine::Above<engine::ScrollView>(*list).Owner()->Get<BaseInfiniteController>())
        view->ToTop();
    timerController->SetData(std::dynamic_pointer_cast<const TimeQuestBlock>(block));
    chestControllerObject->SetActive(block && block->QuestBlockChest());
    listRect->SetOffsetMin({listRect->OffsetMin().x, block && block->QuestBlockChest() ? roomForChest : 0});
    chestController->SetData(block);
    if (startShowAnimation)
        Start(ShowRewards());
}

engine::Task<> QuestTabListController::ShowRewards() {
    co_await engine::EndOfFrame();  // the list can get more rows when the layout is done
    for (ActiveQuestController* row : list->Owner()->GetBelow<ActiveQuestController>())
        row->StartShowAnimation();
}

std::vector<QuestPtr> QuestTabListController::Sorted() const {
    std::vector<std::tuple<bool, double, int, std::size_t>> ranks;
    const std::vector<QuestPtr>& all = block->ActiveQuests();
    for (std::size_t i = 0; i < all.size(); ++i) {
        const bool isTaken = all[i]->QuestRewardStatus() == QuestRewardStatus::Taken;
        const double share = std::min(all[i]->Share(), 1.0);
        ranks.emplace_back(isTaken, isTaken ? 0 : -share, isTaken ? 0 : -all[i]->Config().keysAmount, i);
    }
    std::ranges::sort(ranks);
    std::vector<QuestPtr> sorted;
    for (const auto& rank : ranks)
        sorted.push_back(all[std::get<std::size_t>(rank)]);
    return sorted;
}

void QuestTabListController::ShowQuests(std::vector<QuestPtr> next) {
    quests = std::move(next);
    // The most keys of an unfinished quest; at least 1, so that quests without keys are never the most valuable.
    int most = 1;
    for (const QuestPtr& quest : quests)
        if (quest->QuestRewardStatus() == QuestRewardStatus::NotEnoughProgress)
            most = std::max(most, quest->Config().keysAmount);
    std::vector<QuestRow> rows;
    for (const QuestPtr& quest : quests)
        rows.push_back({quest, quest->Config().keysAmount >= most});
    list->Show<ActiveQuestController>(rows);
}

void QuestTabListController::UpdateQuest(const std::string& questId) {
    for (ActiveQuestController* row : list->Owner()->GetBelow<ActiveQuestController>())
        if (row->Quest() && row->Quest()->Id() == questId)
            row->UpdateView();
    chestController->UpdateView();
}

// Updates the list after a reward was taken. Quests whose rewards were taken stay in their places, and the others are
// arranged around them.
void QuestTabListController::OnQuestRewardTaken(const QuestRewardTakeData& data) {
    if (!block || data.QuestBlockId != block->Id() || QNGC::Feature<QuestsFeature>()->FindBlock(block->Id()) != block)
        return;
    std::vector<QuestPtr> next = Sorted();
    for (std::size_t i = 0; i < quests.size(); ++i)
        if (quests[i]->QuestRewardStatus() == QuestRewardStatus::Taken) {
            std::erase(next, quests[i]);
            next.insert(next.begin() + static_cast<std::ptrdiff_t>(std::min(i, next.size())), quests[i]);
        }
    ShowQuests(std::move(next));
    chestController->StartShowAnimation();
}

void QuestTabListController::OnBlockRewardTaken(const std::string& blockId) {
    if (block && block->Id() == blockId)
        chestController->OnRewardTaken();
}

}  // namespace framework
