#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
class ScrollView;
}  // namespace engine

namespace framework {

// The shadow at the left edge of a list of rewards. It shows that the player can scroll to more rewards on that side.
class QuestsRewardsShadowController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void ResetView();  // scrolls back to the first reward

private:
    void OnScrollUpdated();

    engine::Ref<engine::ScrollView> rewardsScroll;
    engine::Ref<engine::Image> scrollShadow;
    bool isShown = false;
};

}  // namespace framework
