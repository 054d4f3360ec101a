#pragma once

#include <memory>

#include "engine/objects/Component.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace framework {
class BaseQuestChestController;
class BaseQuestBlock;
class QuestsArrowViewController;

class QuestBlockChestController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void SetData(std::shared_ptr<BaseQuestBlock> block);  // a block without a chest keeps the panel closed
    void UpdateView();                                    // the panel stays open while the chest has all its keys
    void StartShowAnimation();                            // opens the panel, because a quest has brought a new key
    void OnRewardTaken();

private:
    QuestsArrowViewController& Arrow() const;
    void ShowContent();

    engine::Ref<engine::Button> takeButton;
    engine::Ref<engine::Image> progress;
    engine::Ref<engine::Text> progressLabel, counterLabel;
    engine::Ref<engine::Object> takeContainer, progressContainer, lockedButtonObject;
    engine::Ref<BaseQuestChestController> chestController, arrowPicture;
    std::shared_ptr<BaseQuestBlock> block;
};

}  // namespace framework
