#pragma once

#include <memory>
#include <vector>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "engine/tweens/Tween.h"

namespace engine {
class Button;
class CanvasGroup;
class Template;
struct PointerEvent;
}  // namespace engine

namespace framework {
class BaseRewardItemController;
class QuestRewardConfig;
class QuestsRewardsShadowController;

// What a quest or a chest brings. It lies over a part of its row until the next touch that does not go into it.
class QuestsRewardsController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void SetData(const std::vector<QuestRewardConfig>& rewards, bool canBeOpened);
    void AllowOpening(bool isAllowed);
    void StartShowAnimation();  // open for a moment
    void StopAnimations();      // closed at once

private:
    struct Item {
        std::shared_ptr<const engine::Template> look;
        engine::Ref<BaseRewardItemController> view;
    };

    void OnActivateRewardsRequested();
    void OnPressing(const engine::PointerEvent& event);
    engine::Task<> CloseWhenLifted();
    void Fade(bool in);
    void SetOpen(bool isOpen);  // at once
    void Rest();

    engine::Ref<engine::Object> rewardsContainer, rewardsRoot;
    engine::Ref<QuestsRewardsShadowController> shadowController;
    engine::Ref<engine::Button> showRewardsButton;
    engine::Ref<engine::CanvasGroup> rewardsFade, rightContainerFade;
    std::vector<Item> items;
    engine::Subscription pressing;
    engine::Tween closing;
    bool canBeOpened = false;
};

}  // namespace framework
