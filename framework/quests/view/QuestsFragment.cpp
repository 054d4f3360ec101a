#include "framework/quests/view/QuestsFragment.h"

#include <algorithm>

#include "engine/objects/Pick.h"
#include "framework/core/QNGC.h"
#include "framework/quests/QuestsFeature.h"
#include "framework/quests/view/QuestTabButton.h"
#include "framework/quests/view/QuestTabListController.h"
#include "framework/uikit/Rows.h"

namespace framework {

void QuestsFragment::Describe(engine::Archive& archive) {
    CoreFragment::Describe(archive);
    archive.Needs("Tabs", tabs).Needs("Panel", list);
}

void QuestsFragment::OnStart() {
    auto& quests = *QNGC::Feature<QuestsFeature>();
    UpdateViews();
    for (QuestTabButton* tab : tabs->Owner()->GetBelow<QuestTabButton>())
        tab->OnSelectButtonClicked.Connect(this, [this](const std::string& blockId) { Select(blockId, true); });
    quests.OnBlockReset.Connect(this, [this](const std::string&) { UpdateViews(); });
    quests.OnCheckTimerUpdated.Connect(this, [this](const std::vector<std::string>&) { UpdateViews(); });
}

std::string QuestsFragment::ToBeginWith(const std::vector<std::string>& ids) const {
    const auto& quests = *QNGC::Feature<QuestsFeature>();
    const auto firstWith = [&](bool (BaseQuestBlock::*has)() const) {
        return std::ranges::find_if(ids, [&](const std::string& id) {
            const auto block = quests.FindBlock(id);
            return block && ((*block).*has)();
        });
    };
    auto found = firstWith(&BaseQuestBlock::CanTakeAnyReward);
    if (found == ids.end())
        found = firstWith(&BaseQuestBlock::HasOpenQuests);
    return found != ids.end() ? *found : ids.empty() ? std::string() : ids.front();
}

void QuestsFragment::UpdateViews() {
    const auto& quests = *QNGC::Feature<QuestsFeature>();
    std::vector<QuestBlockTabData> all = quests.BlockTabs();
    std::ranges::sort(all, {}, &QuestBlockTabData::Order);
    std::vector<std::string> ids;
    for (const QuestBlockTabData& tab : all)
        ids.push_back(tab.Id);
    tabs->Show<QuestTabButton>(ids);
    tabs->Owner()->SetActive(ids.size() > 1);
    const bool isFirst = currentSelectedId.empty();
    if (list->Shows(quests.FindBlock(currentSelectedId)))
        return;
    Select(quests.FindBlock(currentSelectedId) ? currentSelectedId : ToBeginWith(ids), isFirst);
}

void QuestsFragment::Select(const std::string& blockId, bool startShowAnimation) {
    currentSelectedId = blockId;
    for (QuestTabButton* tab : tabs->Owner()->GetBelow<QuestTabButton>())
        if (tab->BlockId() == blockId)
            tab->SetSelected();
    list->SetData(QNGC::Feature<QuestsFeature>()->FindBlock(blockId), startShowAnimation);
}

}  // namespace framework
