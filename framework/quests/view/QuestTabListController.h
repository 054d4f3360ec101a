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

// The quests of one block: what waits to be taken first, then what is nearest to its end. Above them is the time that
// is left, below them the chest that they open.
class QuestTabListController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnStart() override;

    void SetData(std::shared_ptr<BaseQuestBlock> block, bool startShowAnimation);  // from the top; none: an empty list
    bool Shows(const std::shared_ptr<BaseQuestBlock>& other) const { return block && block == other; }

private:
    std::vector<QuestPtr> Sorted() const;
    void ShowQuests(std::vector<QuestPtr> next);
    engine::Task<> ShowRewards();
    void UpdateQuest(const std::string& questId);
    void OnQuestRewardTaken(const QuestRewardTakeData& data);
    void OnBlockRewardTaken(const std::string& blockId);

    engine::Ref<Rows> list;
    engine::Ref<engine::UiRect> listRect;  // with room for a chest below
    engine::Ref<QuestBlockTimerController> timerController;
    engine::Ref<QuestBlockChestController> chestController;
    engine::Ref<engine::Object> chestControllerObject;
    engine::Ref<engine::Button> resetQuestsButton;
    std::shared_ptr<BaseQuestBlock> block;
    float roomForChest = 0;
    std::vector<QuestPtr> quests;  // as they stand there
};

}  // namespace framework
