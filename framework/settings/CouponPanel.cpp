/*
 * Takes a bonus code from the keyboard or the clipboard, checks its form and sends it to the
 * backend. Apply locks the panel through SetLoading; a refusal or error unlocks it through Fail,
 * while success closes it still locked. loaderActive keeps a second paste or request out
 * meanwhile. Apart from this, Arrange keeps the panel sized to the screen and above the phone's
 * keyboard.
 */
#include "framework/settings/CouponPanel.h"

#include <exception>
#include <utility>

#include "engine/base/Text.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/data/Log.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/phone/Device.h"
#include "engine/screen/Screen.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/backend/codes/CodesModule.h"
#include "framework/core/QNGC.h"
#include "framework/uikit/Window.h"
#include "framework/uikit/controls/KeyboardUtility.h"
#include "framework/views/ErrorInputView.h"

namespace framework {

using engine::CanvasGroup;

// A text key, not the message itself: Fail looks it up in the text table.
static constexpr const char* wrongCode = "NO_GATE_OPENS_TO_THIS_CODE";

void CouponPanel::Describe(engine::Archive& archive) {
    archive.Needs("Input", inputField).Needs("Input/Text", inputText).Needs("Field", errorInputView);
    archive.Needs("Paste", bufferButton).Needs("Paste/Title", bufferButtonText);
    archive.Needs("Paste/Line", bufferButtonTextUnderline);
    archive.Needs("Apply", applyButton).Needs("Apply/Title", textFade).Needs("Apply/Busy", loaderFade);
    archive.Needs("Apply/Done", successFade);
    archive("textNormalColor", textNormalColor)("textLoadingColor", textLoadingColor);
    archive("bufferNormalColor", bufferNormalColor)("bufferLoadingColor", bufferLoadingColor);
    archive("portraitWidth", portraitWidth);
}

void CouponPanel::OnStart() {
    zelk = QNGC::Feature<ZELKFeature>();
    bufferButton->onClick.Connect(this, [this] { InsertCode(false); });
    applyButton->onClick.Connect(this, &CouponPanel::Apply);
    // A message about the old text would mislead once the player edits it, so any change removes
    // it.
    inputField->onChanged.Connect(this, [this](const std::string&) { errorInputView->SetError(false); });
    // The event may be missing, and then the panel simply never moves for a keyboard.
    if (FloatEvent* keyboard = KeyboardUtility::OnKeyboardHeightRatioChanged())
        keyboard->Connect(this, [this](float ratio) {
            currentHeightRatio = ratio;
            Arrange(fadeTime);
        });
    // A turned screen is followed at once, with no animation, as the old place no longer means
    // anything.
    engine::Screen::Get().onChanged.Connect(this, [this] { Arrange(0); });
    const float scale = Scale();
    Window::Of(*this)->panel->Owner()->SetLocalScale({scale, scale});
    inputField->Focus();
    // Comes last because it needs zelk for the check and the connected field for the text.
    InsertCode(true);
}

BonusCodeValidator::DataValidationType CouponPanel::Validate(const std::string& text) const {
    // Without the feature or its validator no text counts as a code, so Apply stops before it uses
    // zelk.
    const BonusCodeValidator* validator = zelk ? zelk->GetBonusCodeValidator() : nullptr;
    return validator ? validator->ValidateCodeOrLink(text) : DataValidationType::None;
}

// When the panel opens, the clipboard's text is inserted only if it is a code or a link with one.
void CouponPanel::InsertCode(bool onStart) {
    if (loaderActive)
        return;
    std::string text;
    // An unreadable clipboard is only logged, and the method goes on with an empty text.
    try {
        text = engine::Trimmed(engine::Device::Get().Clipboard());  // copied words often have a space at the end
    } catch (const std::exception& error) {
        engine::Log(engine::LogLevel::Warning, std::string("The clipboard cannot be read: ") + error.what());
    }
    const bool isCode = Validate(text) != DataValidationType::None;
    // At the start, foreign text is left out silently. After a press on Paste it is inserted even
    // when wrong, so that the player sees what was refused.
    inputField->SetValue(onStart && !isCode ? std::string() : text);
    // Must follow SetValue, since a change of the field takes the error away again.
    if (!isCode && !onStart)
        Fail(wrongCode);
}

void CouponPanel::Apply() {
    if (loaderActive)
        return;
    const std::string text(engine::Trimmed(inputField->Value()));
    const DataValidationType type = Validate(text);
    if (type == DataValidationType::None)
        return Fail(wrongCode);
    // Set before the request goes out, so that an answer, however quick, finds the panel in its
    // loading state.
    SetLoading(true);
    const std::string code =
        type == DataValidationType::Link ? zelk->GetBonusCodeValidator()->ParseCodeFromLink(text).value_or("") : text;
    zelk->RequestCode(
        code,
        [self = engine::Ref(this)] {
            // The player may have closed the panel before the backend answers, so both callbacks
            // check the Ref first.
            if (!self)
                return;
            // Only the button's face changes; SetLoading(false) isn't called, so the field stays
            // locked while the panel closes.
            self->StartButtonAnimations(AnimationType::Success);
            self->Close();
        },
        [self = engine::Ref(this)](std::int64_t why, const std::string&) {
            // Only a real refusal blames the code. Other errors get a different text, as the code
            // may still be good.
            if (self)
                self->Fail(zelk::CodesModule::IsRefusal(why) ? wrongCode : "CODE_NOT_HEARD");
        });
}

void CouponPanel::Fail(const std::string& reason) {
    // Also called when nothing was loading; it then just puts the idle look back.
    SetLoading(false);
    errorInputView->SetError(true);
    errorInputView->SetErrorMessage(engine::TextTable::Get().Find(reason));
}

void CouponPanel::SetLoading(bool on) {
    loaderActive = on;
    inputField->SetInteractable(!on);
    inputText->color = on ? textLoadingColor : textNormalColor;
    bufferButtonText->color = bufferButtonTextUnderline->color = on ? bufferLoadingColor : bufferNormalColor;
    StartButtonAnimations(on ? AnimationType::Loading : AnimationType::Idle);
}

void CouponPanel::StartButtonAnimations(AnimationType type) {
    const std::pair<CanvasGroup*, AnimationType> faces[] = {{textFade.Get(), AnimationType::Idle},
                                                            {loaderFade.Get(), AnimationType::Loading},
                                                            {successFade.Get(), AnimationType::Success}};
    for (const auto& [face, its] : faces) {
        // A fade still running would pull alpha towards its old goal, so it is stopped before the
        // new one starts. All three faces are set each time, which leaves just the one that fits
        // type visible.
        engine::StopTweens(face);
        engine::Animate(face, &CanvasGroup::alpha, type == its ? 1 : 0, fadeTime).RealTime();
    }
}

float CouponPanel::Scale() const {
    if (engine::Screen::Get().Facing() == engine::Orientation::Landscape)
        return 1;
    // Makes the scaled panel take portraitWidth of the owner's width. With an owner 1000 wide, a
    // panel of 800 and 0.92, the scale is 920 / 800 = 1.15.
    return engine::UiRect::Of(*Owner())->Size().x * portraitWidth / Window::Of(*this)->panel->Size().x;
}

// Moves the panel up so that the phone's keyboard doesn't cover the field and the button.
void CouponPanel::Arrange(float duration) {
    const Window& window = *Window::Of(*this);
    engine::UiRect* panel = window.panel.Get();
    const float scale = Scale(), screen = engine::UiRect::Of(*Owner())->Size().y;
    panel->Owner()->SetLocalScale({scale, scale});
    // The height of the panel's lower edge above the bottom of the screen, with the place counted
    // from the middle. On a screen 2000 high, a panel of 800 at y 0 and scale 1 gives 1000 - 400 =
    // 600.
    const float lower = screen / 2 + window.Place().y - panel->Size().y / 2 * scale;
    // Lifts by just the part that is covered. With a lower edge at 600 on a screen of 2000, a
    // ratio of 0.4 gives 800 - 600 = 200, and 0.25 gives -100, which becomes 0.
    const float lift = currentHeightRatio > 0 ? std::max(screen * currentHeightRatio - lower, 0.0f) : 0;
    engine::StopTweens(panel);
    // The goal is counted from the window's own place, not from where the panel is now, so
    // repeated calls don't add up and a lift of 0 brings it back.
    engine::Animate(panel, &engine::UiRect::position, window.Place() + engine::Vec2{0, lift}, duration)
        .With(engine::Ease::InOutQuad)
        .RealTime();
}

}  // namespace framework
