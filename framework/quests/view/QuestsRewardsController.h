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

// Shows the rewards of a quest or a chest over a part of its row. Rewards that the player has opened stay until he
// touches anything else. Those that StartShowAnimation() shows disappear by themselves.
class QuestsRewardsController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void SetData(const std::vector<QuestRewardConfig>& rewards, bool canBeOpened);
    void AllowOpening(bool isAllowed);
    void StartShowAnimation();
    void StopAnimations();  // hides the rewards without an animation

private:
    struct Item {
        std::shared_ptr<const engine::Template> look;
        engine::Ref<BaseRewardItemController> view;
    };

    void OnActivateRewardsRequested();
    void OnPressing(const engine::PointerEvent& event);
    engine::Task<> CloseWhenLifted();
    void Fade(bool in);
    void SetOpen(bool isOpen);  // shows or hides the rewards without an animation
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
