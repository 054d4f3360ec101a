/*
 * Shows the question about tracking and passes the player's choice to the alert's handlers at most
 * once. OnStart fills in the text and picture and ties both buttons to Decide. OnDestroy delays
 * the decision if no button was pressed; both paths clear Showed, and the first to do so reports.
 */
#include "framework/marketing/tracking/AppTrackingAlertController.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/core/LocalizationFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

void AppTrackingAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Game", iconImage).Needs("Yes", allowButton).Needs("No", notNowButton);
    archive.Needs("Panel/Text", gameParagraphText)("gameParagraphKey", gameParagraphKey);
}

void AppTrackingAlertController::OnStart() {
    const AppTrackingAlertParams& params = Shown().config;
    const auto& texts = *QNGC::Feature<LocalizationFeature>();
    const std::string name = params.appNameKey.empty() ? texts.GetApplicationName() : texts.Get(params.appNameKey);
    gameParagraphText->text = texts.Get(gameParagraphKey, {name});
    // Without a sprite, the picture of the template stays.
    if (params.iconSprite)
        iconImage->sprite = params.iconSprite;
    allowButton->onClick.Connect(this, [this] { Decide(&AppTrackingAlert::ApproveAuthorizationRequest); });
    notNowButton->onClick.Connect(this, [this] { Decide(&AppTrackingAlert::DelayDecision); });
}

void AppTrackingAlertController::Decide(void (AppTrackingAlert::*decision)() const) {
    // Tests and clears the flag in one step, so a second tap does nothing. The captured shared
    // pointer keeps the alert alive until the decision is run.
    if (std::exchange(Showed, false))
        Answer([shown = std::static_pointer_cast<AppTrackingAlert>(alert), decision] { (*shown.*decision)(); });
}

void AppTrackingAlertController::OnDestroy() {
    const auto shown = std::static_pointer_cast<AppTrackingAlert>(alert);
    if (std::exchange(Showed, false) && shown)
        shown->DelayDecision();
    ClosableAlertController::OnDestroy();
}

}  // namespace framework
