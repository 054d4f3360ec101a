/*
 * Declares the page on which the player edits his own profile. The controls hold the unsaved
 * values and the class keeps no copy of them, so each check and the saving read the controls
 * directly.
 */
#pragma once

#include "framework/screens/PeopleScreens.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {
class CountrySelector;
class IconEditController;
class IPlayerBadgePicker;
class PlayerNameField;

// Another name, picture or country can cost crystals; another badge is free.
class PlayerEditFragment : public PlayerFragment {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    PlayerFragmentKind Kind() const override { return PlayerFragmentKind::PlayerEdit; }

private:
    void CheckChanges();
    bool HasPaidChanges() const;
    engine::Task<> Save();

    engine::Ref<PlayerNameField> nameInput;
    engine::Ref<IconEditController> editController;
    engine::Ref<CountrySelector> countrySelector;
    // May be null if the page has no picker.
    engine::Ref<IPlayerBadgePicker> badges;
    engine::Ref<engine::Button> submitButton;
    // disabledButton stands in for submitButton while there is nothing that can be saved.
    engine::Ref<engine::Object> disabledButton, priceContainer, balanceContainer;
    engine::Ref<engine::Text> balance, neededAmount;
};

}  // namespace framework
