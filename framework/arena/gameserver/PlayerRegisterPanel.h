#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "framework/screens/CorePanel.h"
#include "framework/screens/PeopleScreens.h"

namespace engine {
class Button;
class CanvasGroup;
class Image;
class UiRect;
}  // namespace engine

namespace framework {
class CountrySelector;
class IconEditController;
class LoaderAnimator;
class PlayerNameField;
class Slides;

// Whoever wants to be known to others tells who he is: his name, his face, his country.
class PlayerRegisterPanel : public CorePanelWithOptions<PlayerRegisterPanelOptions> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    // Canvas units of the screen that the phone's keyboard may cover: while only the name is asked for, and with all.
    float nickSettingKeyboardOffset = 260, fullSettingsKeyboardOffset = 260;
    float fullSettingsOffset = 0;  // where face and country come to rest
    float nextContainerFadeStep = 0.2f;

private:
    void ValidateInput();
    void ShowIconPicker();
    void SetSaveButtonActive(bool on);
    engine::Task<> SaveRequest();
    void SetRegistering(bool on);
    void OnHeightRatioChanged(float heightRatio);
    void NextButtonThink(float heightRatio);

    engine::Ref<engine::UiRect> settingsRoot, profilePickContainer;
    engine::Ref<engine::UiRect> nextContainer;  // held upright: rides on the keyboard and leads on to face and country
    engine::Ref<engine::CanvasGroup> otherSettingsGroup, logo, nextContainerCanvasGroup;
    engine::Ref<PlayerNameField> nameInput;
    engine::Ref<IconEditController> iconEdit;
    engine::Ref<CountrySelector> countrySelector;
    engine::Ref<engine::Button> closeButton, saveButton, saveButtonInactive;
    engine::Ref<LoaderAnimator> loader;
    engine::Ref<Slides> saveBar;
    bool isRegistering = false, isRegistered = false;
};

}  // namespace framework
