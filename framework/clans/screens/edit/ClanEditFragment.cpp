/*
 * Runs the form in which a player founds a clan or changes the one he is in. OnStart reads his
 * role, gives the field controls their limits, fills the form and only then connects the handlers.
 * The change handlers write into edit and call CheckValidity, which compares edit with oldEdit and
 * switches the submit button. Submit and Disband are tasks that leave the work to ClanCore and, if
 * it succeeds, notify the Subject and ask for the form to be closed.
 */
#include "framework/clans/screens/edit/ClanEditFragment.h"

#include <utility>

#include "engine/assets/Assets.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Waits.h"
#include "engine/language/Characters.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "framework/alerts/Agrees.h"
#include "framework/clans/AlertsBuilder.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ClanMembers.h"
#include "framework/clans/ValidateHelper.h"
#include "framework/clans/panels/widgets/InputFieldSelectionListener.h"
#include "framework/clans/screens/edit/ClanEditSubmitControl.h"
#include "framework/clans/screens/edit/ScoreRequirementEditController.h"
#include "framework/core/GameErrorCodes.h"
#include "framework/core/IGameAdapter.h"
#include "framework/uikit/controls/InputFields.h"
#include "framework/views/BaseCountrySelector.h"
#include "framework/views/CountriesContainer.h"
#include "framework/views/ErrorInputView.h"
#include "framework/views/Icon.h"
#include "framework/views/IconEditController.h"

namespace framework {

using engine::TextTable;

// Each limit serves both the input field and the counter that ShowLength writes, so the two can't
// drift apart.
static constexpr int nameLimit = 25, descriptionLimit = 255;

void ClanEditFragment::Describe(engine::Archive& archive) {
    ClanFragment::Describe(archive);
    // "Form/Name" and "Form/About" fill several fields of different types: the section that can be
    // hidden and the view that shows its error.
    archive.Needs("Form/Name", clanNameContainer).Needs("Form/About", clanDescContainer);
    archive.Needs("Form/Country", countryContainer).Needs("Form/Entry", entryContainer);
    archive.Needs("Form/Privacy", privacyContainer).Needs("Form/Disband", disbandClanContainer);
    archive.Needs("Name/Field", nameInput).Needs("Form/Name", nameError);
    archive.Needs("About/Field", descInput).Needs("Form/About", descError);
    archive.Needs("About/Field", descSelectionListener).Needs("Emblem", iconEdit).Needs("Emblem", submitControl);
    archive.Needs("Country/Flags", countrySelector).Needs("Choices/Public", clanPublicToggle);
    archive.Needs("Choices/Private", clanPrivateToggle).Needs("Entry/Score", scoreEdit);
    archive.Needs("Disband/Button", disbandClanButton).Needs("Form/Content", contentRectTransform);
    archive("fullSettingsOffset", fullSettingsOffset);
}

void ClanEditFragment::OnStart() {
    if (!System)
        return;  // there is no System in the gallery, the tool that saves pictures of all screens
    const ClanCore& core = ClanCore::Get();
    // Read only once. None turns the whole form into one for a new clan, up to the choice of
    // request in Submit.
    role = core.State.IsUserInClan() ? core.State.User()->Role : ClanRole::None;
    const ClansConfiguration& config = *core.Configuration;
    // These calls must precede PrepareForRole: until Inject, the score control has the bounds 0
    // and 0 and ignores any other score.
    iconEdit->Inject(config.clanIcons);
    scoreEdit->Inject(config.minScoreInviteRequirement, config.maxScoreInviteRequirement,
                      config.stepScoreInviteRequirement);
    countrySelector->Inject(engine::Assets::Get().LoadNow<CountriesContainer>("records/Countries"));
    nameInput->limit = nameLimit;
    descInput->limit = descriptionLimit;
    // Filling comes before listening, because SetScore raises OnScoreChanged and would run
    // CheckValidity before oldEdit is set.
    PrepareForRole();
    ListenToFields();
    if (edit.Title.empty())
        nameInput->Focus();
    CheckValidity();
    Start(PostInitialize());
}

void ClanEditFragment::PrepareForRole() {
    const ClanCore& core = ClanCore::Get();
    // Hiding a section doesn't drop its values: they stay in edit, and Submit sends them along
    // unchanged.
    const bool isNew = role == ClanRole::None, isAll = isNew || ClanRoleUtils::IsAdministrator(role);
    for (const auto& section : {clanNameContainer, clanDescContainer, countryContainer, privacyContainer})
        section->SetActive(isAll);
    entryContainer->SetActive(isNew || ClanRoleUtils::IsModerator(role));
    disbandClanContainer->SetActive(core.State.OwnsClan());
    if (!isNew)
        edit = ClanEdit(*core.State.OwnClan());
    else if (edit.Country.empty())
        edit.Country = core.Game().Country();
    SetTitle(isNew ? "CLANS_CREATE_CLAN_TITLE" : "CLANS_EDIT_CLAN_TITLE");
    submitControl->Prepare(isNew ? "CLANS_CREATE" : "CLANS_SAVE",
                           isNew ? core.Params.createClanCost : core.Params.updateClanCost);
    nameInput->SetValue(edit.Title, false);
    descInput->SetValue(edit.Description, false);
    (edit.IsPublic ? clanPublicToggle : clanPrivateToggle)->SetOn(true, false);
    iconEdit->SetIcon(isNew ? Icon::CreateDefaultIcon() : Icon::Build(engine::JsonView(edit.Icon)));
    // The icon is read back so that edit holds it as the icon control writes it. Otherwise, the
    // same icon in another notation could count as a change.
    edit.Icon = iconEdit->Icon()->ToJson();
    scoreEdit->SetScore(edit.JoinRequirement);
    // Taken last, so that nothing filled in above looks like a change by the player.
    oldEdit = edit;
}

void ClanEditFragment::ListenToFields() {
    submitControl->SubmitButton().onClick.Connect(this, [this] { Start(Submit()); });
    disbandClanButton->onClick.Connect(this, [this] { Start(Disband()); });
    nameInput->onChanged.Connect(this, [this](const std::string& title) {
        edit.Title = title;
        CheckValidity();
        // Has to follow CheckValidity, which sets the error state of nameError itself and would
        // hide the counter again.
        ShowLength(*nameError, title, nameLimit);
    });
    nameInput->onEndEdit.Connect(this, [this](const std::string&) {
        canShowErrors = true;
        CheckValidity();
        if (submitControl->ButtonActive() && nameInput->IsSubmitNow())
            BringDescriptionIntoView();
    });
    descInput->onChanged.Connect(this, [this](const std::string& description) {
        edit.Description = description;
        CheckValidity();
        ShowLength(*descError, description, descriptionLimit);
    });
    descInput->onEndEdit.Connect(this, [this](const std::string&) { CheckValidity(); });
    descSelectionListener->OnSelected.Connect(this, [this] {
        ShowLength(*descError, edit.Description, descriptionLimit);
        BringDescriptionIntoView();
    });
    clanPublicToggle->onChanged.Connect(this, [this](bool on) { UpdatePrivacy(true, on); });
    clanPrivateToggle->onChanged.Connect(this, [this](bool on) { UpdatePrivacy(false, on); });
    scoreEdit->OnScoreChanged.Connect(this, [this] {
        edit.JoinRequirement = scoreEdit->Score();
        CheckValidity();
    });
    iconEdit->OnIconChange.Connect(this, [this] {
        edit.Icon = iconEdit->Icon()->ToJson();
        CheckValidity();
    });
}

// Both toggles report going on and going off, and only going on counts. When the player picks
// private, the private toggle sets IsPublic to false, and the public one's report of going off is
// ignored.
void ClanEditFragment::UpdatePrivacy(bool isPublic, bool isOn) {
    if (!isOn)
        return;
    edit.IsPublic = isPublic;
    CheckValidity();
}

// Fills the list of flags, once the layout has given it its size.
engine::Task<> ClanEditFragment::PostInitialize() {
    // Without the country section, edit keeps the clan's country as it is.
    if (!countryContainer->IsActiveSelf())
        co_return;
    co_await engine::EndOfFrame();
    // The result goes into edit and oldEdit alike, so a country replaced by the selector doesn't
    // make HasChanges true.
    countrySelector->Initiate(edit.Country);
    // the selector replaces countries that it doesn't know
    edit.Country = oldEdit.Country = countrySelector->Selected();
    countrySelector->OnCountryChange.Connect(this, [this](const std::string& country) {
        edit.Country = country;
        CheckValidity();
    });
}

// A new clan has nothing to be compared with, so its form counts as changed from the start.
bool ClanEditFragment::HasChanges() const { return role == ClanRole::None || !(edit == oldEdit); }

// Until the player has left the name's field or pressed the button, an empty name isn't shown as a mistake. The button
// stays active until then, and pressing it shows the mistake.
void ClanEditFragment::CheckValidity() {
    const std::string problem = ValidateHelper::GetClanNameValidationError(edit.Title);
    const bool isEarly = !canShowErrors && edit.Title.empty();
    // A new clan with an empty name starts with an active button, as isEarly is true. Once
    // canShowErrors is set, the same name makes it inactive. An existing clan without changes has
    // an inactive button and shows no error.
    submitControl->SetButtonActive(HasChanges() && (problem.empty() || isEarly));
    // While the name is being typed, its error is held back, which leaves the view free for the
    // counter.
    const bool showsProblem = HasChanges() && canShowErrors && !problem.empty() && !nameInput->Focused();
    if (showsProblem)
        nameError->SetErrorMessage(TextTable::Get().Find(problem));
    nameError->SetError(showsProblem);
    descError->SetError(false);
}

// Shows the counter once at most 10 characters are left: for the name from "15/25" on, for the
// description from "245/255". Characters are counted in UTF-16 units, so many emojis count as two.
void ClanEditFragment::ShowLength(ErrorInputView& view, const std::string& text, int limit) {
    constexpr int near = 10;
    const int length = static_cast<int>(engine::Utf16Length(text));
    view.SetErrorMessage(std::to_string(length) + "/" + std::to_string(limit));
    view.SetError(length >= std::max(limit - near, 0));
}

void ClanEditFragment::BringDescriptionIntoView() {
    constexpr float transitionStep = 0.2f;
    engine::UiRect* content = contentRectTransform.Get();
    // Only y moves; the present x is passed on as the target.
    engine::Animate(content, &engine::UiRect::position, {content->position.x, fullSettingsOffset}, transitionStep)
        .With(engine::Ease::InOutQuad)
        .RealTime();
}

engine::Task<> ClanEditFragment::Submit() {
    // The order matters: CheckValidity shows no error while the name has the focus, and accepts an
    // empty name until canShowErrors is set. After both steps, the state of the button tells
    // whether the form may be sent.
    nameInput->Unfocus();
    descInput->Unfocus();
    canShowErrors = true;
    CheckValidity();
    if (!submitControl->ButtonActive())
        co_return;
    using namespace GameErrorCodes;
    // Copies, because the fields can still change edit while the request is awaited. An update
    // also gets the values from which the player started.
    const remote::ClanProfile clan = edit, seen = oldEdit;
    const bool isDone = role == ClanRole::None
                            ? co_await Try([clan] { return ClanCore::Get().CreateClanRequest(clan); },
                                           {"Create error",
                                            "CLANS_NOTIF_ERROR_CREATE_CLAN",
                                            {{NotEnoughMoney, ""}, {PurchaseCanceled, ""}},
                                            true})
                            : co_await Try([=] { return ClanCore::Get().UpdateClanRequest(clan, seen); },
                                           {"Update error",
                                            "CLANS_NOTIF_ERROR_UPDATE_CLAN",
                                            {{PurchaseCanceled, "CLANS_NOTIF_ERROR_UPDATE_CLAN"}},
                                            true});
    // After a failure the form stays open with all that was entered, and the Subject hears
    // nothing.
    if (!isDone)
        co_return;
    if (Subject.onCreateOrUpdate)
        Subject.onCreateOrUpdate();
    CloseRequest();
}

engine::Task<> ClanEditFragment::Disband() {
    // A refusal or a failed request ends the task before the Subject is told, and the form stays
    // open.
    if (!co_await Agrees(AlertsBuilder::CreateDestroyClanAlert, ClanPtr()))
        co_return;
    if (!co_await Try([] { return ClanCore::Get().Members->DeleteClan(); },
                      {"Disband error", "CLANS_NOTIF_ERROR_DISBAND_CLAN", {}, true}))
        co_return;
    if (Subject.onClanDelete)
        Subject.onClanDelete();
    CloseRequest();
}

}  // namespace framework
