/*
 * Declares the block that shows level, points, remaining time and price of a pass. Inject() has to
 * come before UpdateViews(), which uses the pass without checking for null.
 */
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "framework/uikit/Busy.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace framework {
class BattlePassInstance;
class SeasonTimer;

class InfoBlockController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void Inject(BattlePassInstance& instance);  // must be called once; the buttons do nothing before
    void UpdateViews();

    // Set through Describe(). UpdateViews() picks one colour of each pair, depending on whether
    // the pass was bought.
    engine::Color defaultBgColor, purchasedBgColor;
    engine::Color defaultPointsBgColor, purchasedPointsBgColor;  // the colour behind the progress bar

private:
    void OnPurchaseButtonClicked();
    void OnSucceeded() { Start(End(true)); }
    // Only the fact of the failure is passed on, not its code or text.
    void OnFailed(std::int64_t, std::string) { Start(End(false)); }
    engine::Task<> End(bool isBought);

    engine::Ref<BattlePassInstance> battlePassInstance;
    engine::Ref<SeasonTimer> timer;
    engine::Ref<engine::Object> defaultContainer, purchasedContainer;
    engine::Ref<engine::Button> purchaseButton, showInfoAlertButton;
    engine::Ref<engine::Text> priceText, currentLevelText, pointsText;
    engine::Ref<engine::Image> background, points, pointsBackground;
    // Set from the click until End() has shown the result.
    std::optional<Busy> purchaseInProcess;
};

}  // namespace framework
