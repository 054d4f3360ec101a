/*
 * Shows a YesNoAlert in two steps: OnStart looks up the texts, then Colour applies the look
 * configured for the alert's type. After that the buttons are connected, and each passes its own
 * handler to Answer.
 */
#include "framework/alerts/YesNoAlertController.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

void YesNoAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Ribbon", header).Needs("Text", message).Needs("Panel", background);
    // One name is bound three times because the button, its text and its image are separate
    // references of different types.
    archive.Needs("Yes", okButton).Needs("Yes", okButtonText).Needs("Yes", okButtonImage);
    archive.Needs("No", cancelButton).Needs("No", cancelButtonText);
}

void YesNoAlertController::OnStart() {
    const engine::TextTable& texts = engine::TextTable::Get();
    header->text = texts.Find(Shown().Header);
    message->text = texts.Find(Shown().Message);
    okButtonText->text = texts.Find(Shown().ActionButtonText);
    cancelButtonText->text = texts.Find(Shown().CancelButtonText);
    Colour();
    okButton->onClick.Connect(this, [this] { Answer(Shown().ActionHandler); });
    cancelButton->onClick.Connect(this, [this] { Answer(Shown().CancelHandler); });
}

// The look is optional. Without the feature, or without an entry for this type, the method returns
// early and the template keeps its colours.
void YesNoAlertController::Colour() {
    const auto* alerts = QNGC::Feature<AlertsFeature>();
    const YesNoAlertViewData* look = alerts ? alerts->Config().ViewDataByType(Shown().Type) : nullptr;
    if (!look)
        return;
    header->color = look->headerColor;
    message->color = look->textColor;
    okButtonText->color = look->okButtonTextColor;
    cancelButtonText->color = look->cancelButtonTextColor;
    background->color = look->backgroundColor;
    // An entry without a sprite still changes the colours but keeps the template's button picture.
    if (look->buttonSprite)
        okButtonImage->sprite = look->buttonSprite;
}

}  // namespace framework
