/*
 * Connects the four rating alerts' templates to their data. Each OnStart puts in the configured
 * pictures and texts, then makes every button answer with a block from the alert shown.
 * RateFeature supplies these blocks and decides what follows, so no rating state is kept here. The
 * alert after a bad rating is the exception: it carries no blocks and opens the support mail
 * itself.
 */
#include "framework/marketing/rate/RateAlertControllers.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "foundation/EmailUtils.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/LocalizationFeature.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/rate/RateFeature.h"

namespace framework {

// Leaves the image alone when no sprite is configured.
static void Dress(engine::Image& image, const std::shared_ptr<const engine::Sprite>& sprite) {
    if (sprite)
        image.sprite = sprite;
}

// Needs a running RateFeature; the pointer is not checked.
static const RateFeatureConfig& Looks() { return QNGC::Feature<RateFeature>()->Config(); }

// The names here have to match those in the template, so rename them together.
void RateAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Good", goodRateButton).Needs("Bad", badRateButton).Needs("Close", closeButton);
    archive.Needs("Ribbon", titleText).Needs("View", gameBgSprite).Needs("Game", gameIconSprite);
    archive.Needs("Good/Icon", goodRateSprite);
}

void RateAlertController::OnStart() {
    Dress(*gameBgSprite, Looks().BgSprite);
    Dress(*gameIconSprite, Looks().GameSprite);
    Dress(*goodRateSprite, Looks().LikeButtonSprite);
    const auto& texts = *QNGC::Feature<LocalizationFeature>();
    titleText->text = texts.Get("QNGC_RATE_TITLE_2", {texts.GetApplicationName()});
    // The block is looked up in the shown alert at the click, not when the button is connected.
    goodRateButton->onClick.Connect(this, [this] { Answer(Shown().RateContinuedHandler); });
    badRateButton->onClick.Connect(this, [this] { Answer(Shown().BadRatedHandler); });
    closeButton->onClick.Connect(this, [this] { Answer(Shown().RatePostponedHandler); });
}

void RewardRateAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Yes", take).Needs("Reward/Amount", rewardCountText).Needs("Reward/Icon", currencyIcon);
}

void RewardRateAlertController::OnStart() {
    Dress(*currencyIcon, Looks().RewardSprite);
    // The cast drops the fraction, so 50.0 is shown as "x50" and not "x50.000000". This affects
    // the label alone: RateFeature takes the amount it gives from its own parameters.
    rewardCountText->text = "x" + std::to_string(static_cast<int>(Shown().RewardCount));
    take->onClick.Connect(this, [this] { Answer(Shown().RewardTaken); });
}

void ReviewRateAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Yes", reviewButton).Needs("No", notNowButton).Needs("Ribbon", titleText);
    archive.Needs("View", gameBgSprite).Needs("Game", gameIconSprite);
}

void ReviewRateAlertController::OnStart() {
    Dress(*gameBgSprite, Looks().BgSprite);
    Dress(*gameIconSprite, Looks().GameSprite);
    // The store's name is passed as an argument, so the translations need a slot for it and not
    // the name itself.
    titleText->text = QNGC::Feature<LocalizationFeature>()->Get("QNGC_GOOD_RATE_TITLE", {"Google Play"});
    reviewButton->onClick.Connect(this, [this] { Answer(Shown().AppRatedHandler); });
    notNowButton->onClick.Connect(this, [this] { Answer(Shown().RatePostponedHandler); });
}

void BadRateAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Yes", writeMessageButton).Needs("No", cancelButton);
    archive.Needs("View", gameBgSprite).Needs("Game", gameIconSprite);
}

void BadRateAlertController::OnStart() {
    Dress(*gameBgSprite, Looks().BgSprite);
    Dress(*gameIconSprite, Looks().GameSprite);
    writeMessageButton->onClick.Connect(this, [this] {
        // The player's id, version and support address are read at the click, so the mail has
        // their current values.
        Answer([] {
            const auto& core = *QNGC::Feature<CoreDefaultsFeature>();
            foundation::EmailUtils::SendMailByUrl(core.PlayerId(), core.GameAdapter()->ConfigVersion(),
                                                  core.SupportMail(), core.SupportMailSubject());
        });
    });
    // An empty block is enough, because RateFeature has already remembered the bad rating when it
    // added this alert.
    cancelButton->onClick.Connect(this, [this] { Answer({}); });
}

}  // namespace framework
