/*
 * Declares the controllers of the rating alerts, each tied through its base's template argument to
 * the alert whose handlers it offers. The refs are empty until Describe has filled them, and
 * OnStart uses them unchecked.
 */
#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/services/marketing/rate/RateAlerts.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {

class RateAlertController : public ClosableAlertController<RateAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Button> goodRateButton, badRateButton, closeButton;
    engine::Ref<engine::Text> titleText;
};

// Has one button only, so taking the reward is the single answer connected here.
class RewardRateAlertController : public ClosableAlertController<RewardRateAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Button> take;
    engine::Ref<engine::Text> rewardCountText;
};

class ReviewRateAlertController : public ClosableAlertController<ReviewRateAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Button> reviewButton, notNowButton;
};

// Unlike the others, it connects no handler from its alert: its buttons write a mail or cancel.
class BadRateAlertController : public ClosableAlertController<BadRateAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Button> writeMessageButton, cancelButton;
};

}  // namespace framework
