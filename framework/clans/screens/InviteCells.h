#pragma once

#include <cstdint>

#include "engine/objects/Component.h"
#include "framework/marketing/referrals/RewardInformation.h"

namespace engine {
class Button;
class Object;
class Text;
}  // namespace engine

namespace framework {

// Put it beside a PlayerView: a friend who has joined the game through the player's link, and the reward for him.
class RewardController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void Show(const RewardedItem& item);

private:
    engine::Task<> Take();
    void Hear(const RewardTakeAnswer& answer);
    void ShowTaken(bool isTaken);

    engine::Ref<engine::Text> rewardText;
    engine::Ref<engine::Button> button;
    engine::Ref<engine::Object> takenGroup;
    RewardedItem item;
};

// Somebody who has opened the player's invitation, but hasn't joined the game yet.
class UncollectedInviteController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void Show(std::int64_t timestamp);

    engine::Ref<engine::Text> timeText;
};

}  // namespace framework
