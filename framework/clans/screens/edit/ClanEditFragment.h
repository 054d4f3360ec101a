#pragma once

#include "framework/clans/Clan.h"
#include "framework/clans/ClanEdit.h"
#include "framework/screens/PeopleScreens.h"

namespace engine {
class Button;
class Text;
class Toggle;
class UiRect;
}  // namespace engine

namespace framework {
class ClanEditSubmitControl;
class CountrySelector;
class ErrorInputView;
class IconEditController;
class InputFieldSelectionListener;
class ScoreRequirementEditController;
class SubmitableInputField;

// The form for founding a clan or changing one. Moderators can only change the emblem and the cups that are needed to
// join; leaders can change everything.
class ClanEditFragment : public ClanFragment, public About<ClanEditSubject> {
public:
    ClanFragmentKind Kind() const override { return ClanFragmentKind::ClanEdit; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    void PrepareForRole();
    void ListenToFields();
    void UpdatePrivacy(bool isPublic, bool isOn);
    engine::Task<> PostInitialize();
    bool HasChanges() const;
    void CheckValidity();
    void ShowLength(ErrorInputView& view, const std::string& text, int limit);
    void BringDescriptionIntoView();
    engine::Task<> Submit();
    engine::Task<> Disband();

    engine::Ref<engine::Object> clanNameContainer, clanDescContainer, countryContainer, entryContainer,
        privacyContainer, disbandClanContainer;
    engine::Ref<SubmitableInputField> nameInput, descInput;
    engine::Ref<ErrorInputView> nameError, descError;
    engine::Ref<InputFieldSelectionListener> descSelectionListener;
    engine::Ref<IconEditController> iconEdit;
    engine::Ref<CountrySelector> countrySelector;
    engine::Ref<engine::Toggle> clanPublicToggle, clanPrivateToggle;
    engine::Ref<ClanEditSubmitControl> submitControl;
    engine::Ref<ScoreRequirementEditController> scoreEdit;
    engine::Ref<engine::Button> disbandClanButton;
    engine::Ref<engine::UiRect> contentRectTransform;
    float fullSettingsOffset = 0;  // the scroll offset at which the description is visible

    ClanRole role = ClanRole::None;
    ClanEdit edit, oldEdit;
    bool canShowErrors = false;  // true once the player has left the name's field or pressed the button
};

}  // namespace framework
