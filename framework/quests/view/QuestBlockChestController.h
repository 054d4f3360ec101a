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

// The chest of a block, and the keys that it still needs.
class QuestBlockChestController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void SetData(std::shared_ptr<BaseQuestBlock> block);  // one without a chest leaves it closed
    void UpdateView();                                    // open while it has all its keys
    void StartShowAnimation();                            // a new key has come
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
