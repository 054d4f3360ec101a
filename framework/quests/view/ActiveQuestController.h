#pragma once

#include <memory>

#include "engine/objects/Component.h"
#include "framework/quests/Quest.h"
#include "framework/quests/view/QuestsGraphicsColorController.h"

namespace engine {
class Button;
class Image;
class Text;
struct Sprite;
}  // namespace engine

namespace framework {
class BaseQuestChestController;

struct QuestRow {
    QuestPtr quest;
    bool mostValuable = false;  // true: it brings keys, and no unfinished quest brings more
};

class ActiveQuestController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void Show(const QuestRow& row);
    void UpdateView();
    void StartShowAnimation();
    const QuestPtr& Quest() const { return row.quest; }

private:
    void OnActionRequested();

    QuestRow row;
    std::shared_ptr<const engine::Sprite> goToSprite, takeSprite;
    std::shared_ptr<const engine::Sprite> defaultSliderFill, canTakeSliderFill;
    engine::Ref<engine::Text> headerLabel, progressLabel, keysLabel, rewardsCounter, actionLabel;
    engine::Ref<engine::Image> progress, actionImage;
    engine::Ref<engine::Button> actionButton;
    engine::Ref<engine::Object> progressContainer, doneText, takeBg, fadeObject, valuableObject, keysCounter, gifts;
    engine::Ref<engine::Object> takenButtonObject;
    engine::Ref<BaseQuestChestController> chestController;
    QuestsGraphicsColorController headerColorController, keysColorController, decorColorController;
};

}  // namespace framework
