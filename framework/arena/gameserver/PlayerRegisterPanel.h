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

class PlayerRegisterPanel : public CorePanelWithOptions<PlayerRegisterPanelOptions> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    // How high the phone's keyboard may be before the panel moves up, in canvas units.
    float nickSettingKeyboardOffset = 260, fullSettingsKeyboardOffset = 260;
    float fullSettingsOffset = 0;  // the y position of the picture and country once the name is typed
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
    // on an upright device: the button that leads from the name to the picture and country
    engine::Ref<engine::UiRect> nextContainer;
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
