#include "framework/alerts/YesNoAlertController.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

using engine::LetterCase;
using engine::UiRect;

void YesNoAlertController::Describe(engine::Archive& archive) {
    AlertController::Describe(archive);
    archive("content", content)("header", header)("message", message);
    archive("okButtonText", okButtonText)("cancelButtonText", cancelButtonText);
    archive("background", background)("okButtonImage", okButtonImage);
    archive("okButton", okButton)("cancelButton", cancelButton);
}

void YesNoAlertController::OnStart() {
    const engine::TextTable& texts = engine::TextTable::Get();
    header->text = texts.Find(Shown().Header, {}, LetterCase::Upper);
    message->text = texts.Find(Shown().Message);
    okButtonText->text = texts.Find(Shown().ActionButtonText, {}, LetterCase::Upper);
    cancelButtonText->text = texts.Find(Shown().CancelButtonText, {}, LetterCase::Upper);
    Colour();
    okButton->onClick.Connect(this, &YesNoAlertController::OnOkButtonClick);
    cancelButton->onClick.Connect(this, &YesNoAlertController::ProcessClose);
    AlertController::OnStart();
}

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
    if (look->buttonSprite)
        okButtonImage->sprite = look->buttonSprite;
}

void YesNoAlertController::ProcessClose() {
    if (alert)
        Answer(Shown().CancelHandler);
}

void YesNoAlertController::OnOkButtonClick() {
    if (alert)
        Answer(Shown().ActionHandler);
}

void YesNoAlertController::Answer(const foundation::Block<>& handler) {
    const foundation::Block<> call = handler;  // the alert may end inside
    call();
    ReturnAlert();
    Hide();
}

void YesNoAlertController::Appear() {
    const engine::Vec2 place = content->position;
    content->position = {place.x, -content->Size().y};
    engine::Animate(content.Get(), &UiRect::position, place, fadeTime).RealTime();
}

void YesNoAlertController::Disappear() {
    engine::Animate(content.Get(), &UiRect::position, {content->position.x, -content->Size().y}, fadeTime)
        .With(engine::Ease::InQuad)
        .RealTime()
        .OnDone([this] { End(); });
}

}  // namespace framework
