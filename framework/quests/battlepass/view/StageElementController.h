#pragma once

#include <optional>

#include "engine/objects/Component.h"
#include "framework/quests/battlepass/BattlePassInstance.h"

namespace engine {
class Button;
class CanvasGroup;
class Image;
class Text;
}  // namespace engine

namespace framework {

// Shows one of the two rewards of a stage.
class StageElementController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void SetData(BattlePassInstance& pass, const BattlePassLevelInfo& levelInfo);

private:
    void UpdateGraphics(const RewardConfig& reward);
    void UpdateView();
    void Tap();

    engine::Ref<BattlePassInstance> battlePassInstance;
    BattlePassLevelInfo levelInfo;
    std::optional<RewardConfig> reward;  // empty: the stage has no reward in this row

    bool isPrecious = false;  // true: the reward shines even before it can be taken

    float takenAlpha = 0.66f, futureAlpha = 0.34f;
    engine::Ref<engine::Object> rewardContainer, noRewardContainer, lockContainer, rewardTakenContainer, shine;
    engine::Ref<engine::Object> nameContainer, shadowContainer;
    engine::Ref<engine::CanvasGroup> shadowFader;
    engine::Ref<engine::Button> card, takeButton;
    engine::Ref<engine::Image> background, rewardImage;
    engine::Ref<engine::Text> rewardNameText, rewardCountText;
};

}  // namespace framework
