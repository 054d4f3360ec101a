/*
 * Connects the buttons of the four rating alerts to the handlers that the shown alert carries.
 * Describe finds the buttons and texts by their paths, and OnStart relies on them, so Describe
 * must come first. A click hands one handler to Answer, which all four controllers use as their
 * way out.
 */
#include "framework/services/marketing/rate/RateAlertControllers.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "foundation/EmailUtils.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/LocalizationFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

void RateAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Good", goodRateButton).Needs("Bad", badRateButton).Needs("Close", closeButton);
    archive.Needs("Ribbon", titleText);
}

void RateAlertController::OnStart() {
    const auto& texts = *QNGC::Feature<LocalizationFeature>();
    // The title takes the application's name as a parameter, so it is put together here and not in
    // the layout.
    titleText->text = texts.Get("QNGC_RATE_TITLE_2", {texts.GetApplicationName()});
    // Shown() is asked inside the callback, so the handler is the one the alert holds at the
    // click, not at the start.
    goodRateButton->onClick.Connect(this, [this] { Answer(Shown().RateContinuedHandler); });
    badRateButton->onClick.Connect(this, [this] { Answer(Shown().BadRatedHandler); });
    closeButton->onClick.Connect(this, [this] { Answer(Shown().RatePostponedHandler); });
}

void RewardRateAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Yes", take).Needs("Reward/Amount", rewardCountText);
}

void RewardRateAlertController::OnStart() {
    // The cast cuts off any fraction: a RewardCount of 12.9 is shown as "x12".
    rewardCountText->text = "x" + std::to_string(static_cast<int>(Shown().RewardCount));
    take->onClick.Connect(this, [this] { Answer(Shown().RewardTaken); });
}

void ReviewRateAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Yes", reviewButton).Needs("No", notNowButton);
}

void ReviewRateAlertController::OnStart() {
    reviewButton->onClick.Connect(this, [this] { Answer(Shown().AppRatedHandler); });
    // "Not now" uses RatePostponedHandler, as the close button of the first alert does.
    notNowButton->onClick.Connect(this, [this] { Answer(Shown().RatePostponedHandler); });
}

void BadRateAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Yes", writeMessageButton).Needs("No", cancelButton);
}

void BadRateAlertController::OnStart() {
    writeMessageButton->onClick.Connect(this, [this] {
        // The mail is the controller's own action, not a handler of the alert. The features are
        // looked up only when it runs, and the mail gets the player's id and the config version
        // along with the support address and subject.
        Answer([] {
            const auto& core = *QNGC::Feature<CoreDefaultsFeature>();
            foundation::EmailUtils::SendMailByUrl(core.PlayerId(), core.GameAdapter()->ConfigVersion(),
                                                  core.Params().supportMail, core.Params().supportMailSubject);
        });
    });
    // Cancelling has no follow-up, so Answer gets an empty handler.
    cancelButton->onClick.Connect(this, [this] { Answer({}); });
}

}  // namespace framework
