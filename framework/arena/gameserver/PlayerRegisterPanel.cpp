/*
 * Runs the form in which a new player enters a name, picture and country, and registers him
 * through PlayerCore. On an upright device the name comes first, and a valid name reveals the
 * other settings; in landscape everything is there from the start. SaveRequest locks the form
 * while the server is asked, and either unlocks it with a toast or closes the window. The flags
 * isRegistering and isRegistered guard against double requests and tell a finished registration
 * from a cancelled one.
 */
#include "framework/arena/gameserver/PlayerRegisterPanel.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "foundation/Logger.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/arena/gameserver/GameServerFeature.h"
#include "framework/arena/gameserver/PlayerNameField.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/core/PredefinedIconsContainer.h"
#include "framework/core/QNGC.h"
#include "framework/uikit/Appear.h"
#include "framework/uikit/Slides.h"
#include "framework/uikit/Window.h"
#include "framework/uikit/controls/KeyboardUtility.h"
#include "framework/views/BaseCountrySelector.h"
#include "framework/views/CountriesContainer.h"
#include "framework/views/Icon.h"
#include "framework/views/IconEditController.h"
#include "framework/views/LoaderAnimator.h"

namespace framework {

// Stops the part's running tweens first, since the keyboard's height can change again before the
// last slide has ended and two tweens would then pull at one position. The x coordinate stays as
// it is.
static void SlideTo(engine::UiRect* part, float height) {
    engine::StopTweens(part);
    engine::Animate(part, &engine::UiRect::position, {part->position.x, height}, fadeTime)
        .With(engine::Ease::InOutQuad)
        .RealTime();
}

void PlayerRegisterPanel::Describe(engine::Archive& archive) {
    // "Picks" is bound twice, once as the group that fades and once as the rectangle that slides.
    archive.Needs("Settings", settingsRoot)
        .Needs("Picks", otherSettingsGroup)
        .Needs("Picks", profilePickContainer)
        .Needs("Panel/Ribbon", logo)
        .Needs("Name", nameInput)
        .Needs("Avatar", iconEdit);
    archive.Needs("Country", countrySelector).Needs("Panel/Close", closeButton).Needs("Save", saveBar);
    archive.Needs("Save/Ok", saveButton).Needs("Save/OkGrey", saveButtonInactive).Needs("Busy", loader);
    // OnHeightRatioChanged tests both for null, so a layout may do without this bar.
    archive.Finds("NextBar", nextContainer).Finds("NextBar", nextContainerCanvasGroup);
    archive("nickSettingKeyboardOffset", nickSettingKeyboardOffset);
    archive("fullSettingsKeyboardOffset", fullSettingsKeyboardOffset)("fullSettingsOffset", fullSettingsOffset);
    archive("nextContainerFadeStep", nextContainerFadeStep);
}

void PlayerRegisterPanel::OnStart() {
    const PlayerCore& core = QNGC::Feature<GameServerFeature>()->PlayerCore;
    iconEdit->Inject(core.ProfileConfiguration.profileIcons);
    countrySelector->Inject(core.ProfileConfiguration.countries);
    const auto* zelk = QNGC::Feature<ZELKFeature>();
    countrySelector->Initiate(zelk ? zelk->CurrentLocale() : std::string());
    if (!ClanFragment::InLandscapeOrientation()) {  // asks for the name first, and then for the picture and country
        otherSettingsGroup->alpha = 0;
        otherSettingsGroup->Owner()->SetActive(false);
    }
    saveButton->onClick.Connect(this, [this] { Start(SaveRequest()); });
    // The inactive button is an object of its own that still takes presses, so the player learns
    // what is wrong with the name instead of getting no reaction.
    saveButtonInactive->onClick.Connect(this, [this] {
        nameInput->Validate();
        nameInput->Focus();
    });
    // While the player types, only the buttons are switched; Validate waits until the editing
    // ends.
    nameInput->onChanged.Connect(this, [this] { SetSaveButtonActive(nameInput->IsName()); });
    nameInput->onEndEdit.Connect(this, &PlayerRegisterPanel::ValidateInput);
    nameInput->Focus();
    SetSaveButtonActive(false);
    if (FloatEvent* keyboard = KeyboardUtility::OnKeyboardHeightRatioChanged())
        keyboard->Connect(this, &PlayerRegisterPanel::OnHeightRatioChanged);
    // A close without a registration counts as a cancel, whichever way the window was closed.
    Window::Of(*this)->onClose.Connect(this, [this] {
        if (Options && !isRegistered)
            Options->RegistrationCancelHandler();
    });
}

void PlayerRegisterPanel::ValidateInput() {
    const bool isName = nameInput->Validate();
    SetSaveButtonActive(isName);
    // On an upright device this happens once, because the group stays active after it has been
    // revealed. In landscape each valid name slides the container to its place again.
    if (isName && (ClanFragment::InLandscapeOrientation() || !otherSettingsGroup->Owner()->IsActiveSelf()))
        ShowIconPicker();
}

void PlayerRegisterPanel::ShowIconPicker() {
    if (!ClanFragment::InLandscapeOrientation()) {
        otherSettingsGroup->Owner()->SetActive(true);
        engine::Animate(otherSettingsGroup.Get(), &engine::CanvasGroup::alpha, 1.0f, fadeTime).RealTime();
    }
    SlideTo(profilePickContainer.Get(), fullSettingsOffset);
}

void PlayerRegisterPanel::SetSaveButtonActive(bool on) {
    saveButton->Owner()->SetActive(on);
    saveButtonInactive->Owner()->SetActive(!on);
}

engine::Task<> PlayerRegisterPanel::SaveRequest() {
    // The flags are tested before Validate, so a second press during a request doesn't touch the
    // name field.
    if (isRegistering || isRegistered || !nameInput->Validate())
        co_return;
    SetRegistering(true);
    const auto done = co_await QNGC::Feature<GameServerFeature>()->PlayerCore.RegisterPlayer(
        nameInput->Value(), iconEdit->Icon(), countrySelector->Selected());
    // Unlocks the form before the result is looked at, so that the player can try again after an
    // error.
    SetRegistering(false);
    if (!done.Success()) {
        foundation::Logger::Warning(
            "PlayerRegisterPanel",
            "RegisterFailed: " + std::to_string(done.ErrorCodeOrDefault()) + "; " + done.ErrorMessage());
        ShowToast(NotificationType::Warning, "CLANS_NOTIF_ERROR_CREATE_PLAYER");
        co_return;
    }
    // Must be set before Close, or the onClose handler would report a cancelled registration.
    isRegistered = true;
    // Copied before Close, so that the call at the end doesn't depend on the panel's Options any
    // more.
    const auto onSuccess = Options ? Options->RegistrationSuccessHandler : foundation::Block<>();
    nameInput->Unfocus();
    Close();
    onSuccess();
}

void PlayerRegisterPanel::SetRegistering(bool on) {
    isRegistering = on;
    on ? loader->Show(false) : loader->Hide(false);
    closeButton->SetInteractable(!on);
    otherSettingsGroup->interactable = !on;
    saveBar->SetShown(!on);
    // Only landscape fades the settings and the logo out during the request; upright they stay
    // visible but locked.
    if (!ClanFragment::InLandscapeOrientation())
        return;
    for (const auto& part : {otherSettingsGroup, logo}) {
        engine::StopTweens(part.Get());
        engine::Animate(part.Get(), &engine::CanvasGroup::alpha, on ? 0.0f : 1.0f, fadeTime).RealTime();
    }
}

// Moves the panel up if the phone's keyboard would cover the name.
void PlayerRegisterPanel::OnHeightRatioChanged(float heightRatio) {
    // The active state of the group tells which of the two steps an upright device is in.
    const float offset =
        otherSettingsGroup->Owner()->IsActiveSelf() ? fullSettingsKeyboardOffset : nickSettingKeyboardOffset;
    // With a settings height of 1000 and an offset of 260, a ratio of 0.4 gives 400 - 260 = 140
    // units up. A ratio of 0.2 gives -60, which becomes 0, so the panel never slides below its
    // base.
    const float up = std::max(heightRatio * settingsRoot->Size().y - offset, 0.0f);
    SlideTo(settingsRoot.Get(), up);
    if (nextContainer && nextContainerCanvasGroup)
        NextButtonThink(heightRatio);
}

void PlayerRegisterPanel::NextButtonThink(float heightRatio) {
    const bool isTyping = heightRatio > 0;
    // No offset is subtracted here: at a ratio of 0.4 and a height of 1000 the bar goes to 400,
    // while the panel moves less.
    SlideTo(nextContainer.Get(), std::max(heightRatio * settingsRoot->Size().y, 0.0f));
    if (isTyping)
        nameInput->ClearError();
    // The bar is only faded and not deactivated, so it must let touches through while it is
    // invisible.
    nextContainerCanvasGroup->blocksTouches = isTyping;
    engine::StopTweens(nextContainerCanvasGroup.Get());
    // Fades in after fadeTime, when the slide above has finished, but starts to fade out at once.
    engine::Animate(nextContainerCanvasGroup.Get(), &engine::CanvasGroup::alpha, isTyping ? 1.0f : 0.0f,
                    nextContainerFadeStep)
        .RealTime()
        .After(isTyping ? fadeTime : 0);
}

}  // namespace framework
