#pragma once

#include <memory>
#include <vector>

#include "engine/objects/Component.h"
#include "game/battle/BattleRewards.h"

namespace engine {
class SoundClip;
}  // namespace engine

namespace game {
class RewardBlock;
class ResultScreen;
class ScreenWithPlayerData;
class ScreenshotImage;
class ScreenWithSpine;

// The scene between the battle and the menu: it shows how the battle ended and what the player won. He owns the rewards
// already.
class GameOverScene : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    ResultScreen& ShowResult();
    engine::Task<> Open(ResultScreen& screen);
    void ShowContinueButton(const RewardBlock& block) const;
    void AddChest(RewardBlock& block);
    std::int64_t GoldForAd() const;
    void CountUp(RewardBlock& block, std::size_t place, const BattleRewards::Reward& reward);
    // The counter of the reward's currency; null unless the reward is gold or crystals.
    engine::Object* ChipOf(const BattleRewards::Reward& reward) const;

    std::shared_ptr<const engine::SoundClip> winSound, loseSound, tieSound;
    engine::Ref<ScreenshotImage> screenshotImage;
    engine::Ref<ScreenWithPlayerData> screenWithPlayerData;
    engine::Ref<ScreenWithSpine> screenWithSpine;
    engine::Ref<engine::Object> gold, crystals;
    std::vector<BattleRewards::Reward> rewards;
};

}  // namespace game
