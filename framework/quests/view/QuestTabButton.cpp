#include "framework/quests/view/QuestTabButton.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Toggle.h"
#include "framework/core/QNGC.h"
#include "framework/quests/QuestsFeature.h"

namespace framework {

void QuestTabButton::Describe(engine::Archive& archive) {
    archive.Needs("Title", header).Needs("Badge", notificatorObject).Needs("Badge/Amount", notifyCountLabel);
    archive.Needs("Chest", chestMark);
}

void QuestTabButton::OnCreate() {
    engine::Beside<engine::Toggle>(*this).onChanged.Connect(this, [this](bool on) {
        if (on)
            OnSelectButtonClicked.Raise(std::string(blockId));
    });
    auto& quests = *QNGC::Feature<QuestsFeature>();
    quests.OnQuestRewardTaken.Connect(this, [this](const QuestRewardTakeData&) { UpdateView(); });
    quests.OnQuestProgressChanged.Connect(this, [this](const std::string&) { UpdateView(); });
    quests.OnChestRewardTaken.Connect(this, [this](const std::string&) { UpdateView(); });
}

void QuestTabButton::Show(const std::string& id) {
    blockId = id;
    UpdateView();
}

void QuestTabButton::UpdateView() {
    const auto& quests = *QNGC::Feature<QuestsFeature>();
    const auto block = quests.FindBlock(blockId);
    const int rewards = block ? block->RewardsCount() : 0;
    engine::Beside<engine::Toggle>(*this).SetInteractable(block != nullptr);
    notificatorObject->SetActive(rewards > 0);
    notifyCountLabel->text = std::to_string(rewards);
    chestMark->SetActive(block && block->QuestBlockChest() && block->QuestBlockChest()->CanBeOpened());
    header->text = engine::TextTable::Get().Find(quests.GetQuestTabLocalization(blockId));
}

void QuestTabButton::SetSelected() { engine::Beside<engine::Toggle>(*this).SetOn(true, false); }

}  // namespace framework
