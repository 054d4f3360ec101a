/*
 * Declares one controller for each alert of the rating dialogue. Describe fills the references
 * from the template, and OnStart relies on them without null checks, so a template must contain
 * every part named there.
 */
#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/marketing/rate/RateAlerts.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace framework {

// The first question. Its three buttons lead to the reward or review, to the support alert, or to
// a later date.
class RateAlertController : public ClosableAlertController<RateAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Button> goodRateButton, badRateButton, closeButton;
    engine::Ref<engine::Text> titleText;
    engine::Ref<engine::Image> gameBgSprite, gameIconSprite, goodRateSprite;
};

// Has a single way to answer, which takes the reward.
class RewardRateAlertController : public ClosableAlertController<RewardRateAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Button> take;
    engine::Ref<engine::Text> rewardCountText;
    engine::Ref<engine::Image> currencyIcon;
};

// Asks for the store review; refusing counts as "not now".
class ReviewRateAlertController : public ClosableAlertController<ReviewRateAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Button> reviewButton, notNowButton;
    engine::Ref<engine::Text> titleText;
    engine::Ref<engine::Image> gameBgSprite, gameIconSprite;
};

// Offers to write to support after a bad rating.
class BadRateAlertController : public ClosableAlertController<BadRateAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Button> writeMessageButton, cancelButton;
    engine::Ref<engine::Image> gameBgSprite, gameIconSprite;
};

}  // namespace framework
