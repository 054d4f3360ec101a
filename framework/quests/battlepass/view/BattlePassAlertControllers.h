/*
 * Declares the controllers of the alerts that offer the pass, give thanks for it and skip a stage.
 * Where something is bought, success and failure arrive as separate callbacks and are joined in
 * the coroutine End(), which differs only by its flag.
 */
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "framework/alerts/AlertController.h"
#include "framework/quests/battlepass/BattlePassAlerts.h"
#include "framework/uikit/Busy.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {
class SeasonTimer;

class BattlePassInfoAlertController : public ClosableAlertController<BattlePassInfoAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    void ProcessPurchase();
    void OnSucceeded() { Start(End(true)); }
    // The code and the text of the error are dropped; the player sees only that it failed.
    void OnFailed(std::int64_t, std::string) { Start(End(false)); }
    engine::Task<> End(bool isBought);

    engine::Ref<SeasonTimer> timer;
    engine::Ref<engine::Button> purchaseButton, closeButton;
    engine::Ref<engine::Text> priceText;
    // Empty until the first click and again after a failed attempt has been shown. End() relies on
    // its being set.
    std::optional<Busy> purchaseInProcess;
};

class BattlePassPurchasedAlertController : public ClosableAlertController<BattlePassPurchasedAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Ref<engine::Button> confirmButton;
};

class StageSkipAlertController : public ClosableAlertController<StageSkipAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    void ProcessBuy();
    void OnSucceeded() { Start(End(true)); }
    void OnFailed(std::int64_t, std::string) { Start(End(false)); }
    engine::Task<> End(bool isSkipped);

    engine::Ref<engine::Button> purchaseButton, closeButton;
    engine::Ref<engine::Text> playerCurrencyText, priceText, from, to;
    // While this is set, a change of level doesn't close the alert.
    std::optional<Busy> purchaseInProcess;
};

}  // namespace framework
