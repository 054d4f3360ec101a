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
    // Opens the panel if the chest has all its keys, otherwise closes it.
    void UpdateView();
    // Opens the panel for a moment; it stays open if the chest has all its keys.
    void StartShowAnimation();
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
