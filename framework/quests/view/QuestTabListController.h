#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "framework/quests/Quest.h"

namespace engine {
class Button;
class UiRect;
}  // namespace engine

namespace framework {
class BaseQuestBlock;
class QuestBlockChestController;
class QuestBlockTimerController;
class Rows;
struct QuestRewardTakeData;

// The quests of one block. Those with a reward to take come first, then the unfinished ones, those with the most
// progress in front.
class QuestTabListController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnStart() override;

    // Shows the block's quests from the top of the list; block: null for an empty list.
    void SetData(std::shared_ptr<BaseQuestBlock> block, bool startShowAnimation);
    bool Shows(const std::shared_ptr<BaseQuestBlock>& other) const { return block && block == other; }

private:
    std::vector<QuestPtr> Sorted() const;
    void ShowQuests(std::vector<QuestPtr> next);
    engine::Task<> ShowRewards();
    void UpdateQuest(const std::string& questId);
    void OnQuestRewardTaken(const QuestRewardTakeData& data);
    void OnBlockRewardTaken(const std::string& blockId);

    engine::Ref<Rows> list;
    engine::Ref<engine::UiRect> listRect;
    engine::Ref<QuestBlockTimerController> timerController;
    engine::Ref<QuestBlockChestController> chestController;
    engine::Ref<engine::Object> chestControllerObject;
    engine::Ref<engine::Button> resetQuestsButton;
    std::shared_ptr<BaseQuestBlock> block;
    float roomForChest = 0;
    std::vector<QuestPtr> quests;  // in the order of the list
};

}  // namespace framework
