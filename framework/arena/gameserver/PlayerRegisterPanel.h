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
class PlayerNameField;
class Slides;

// Whoever wants to be known to others tells who he is: his name, his face, his country.
class PlayerRegisterPanel : public CorePanelWithOptions<PlayerRegisterPanelOptions> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    float nickSettingKeyboardOffset = 260;  // canvas units of the screen that the phone's keyboard may cover

private:
    void ValidateInput();
    void SetSaveButtonActive(bool on);
    engine::Task<> SaveRequest();
    void SetRegistering(bool on);
    void MakeRoom(float heightRatio);

    engine::Ref<engine::UiRect> settingsRoot;
    engine::Ref<engine::CanvasGroup> picks, logo;
    engine::Ref<PlayerNameField> nameInput;
    engine::Ref<IconEditController> iconEdit;
    engine::Ref<CountrySelector> countrySelector;
    engine::Ref<engine::Button> closeButton, saveButton;
    engine::Ref<engine::Object> saveButtonInactive, loader;
    engine::Ref<Slides> saveBar;
    bool isRegistering = false, isRegistered = false;
};

}  // namespace framework
