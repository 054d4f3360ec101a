/*
 * Declares the page that shows a player's profile, with a button for editing on the local player's
 * own page. Its subject supplies the player's id.
 */
#pragma once

#include "framework/screens/PeopleScreens.h"

namespace engine {
class Button;
class Image;
class Text;
class UiRect;
}  // namespace engine

namespace framework {
class IPlayerProfile;
class PredefinedIconView;
class Slides;

class PlayerInfoFragment : public PlayerFragment, public About<PlayerSubject> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    // Loads the profile again, since it may have changed while another page was in front, for
    // example the one for editing.
    void OnFocus() override { Start(LoadPlayer()); }

    PlayerFragmentKind Kind() const override { return PlayerFragmentKind::Player; }

private:
    engine::Task<> LoadPlayer();
    void UpdateProfile(const IPlayerProfile& profile);

    engine::Ref<engine::Text> nicknameText, scoreText, countryText, inGameText;
    engine::Ref<engine::Image> scoreImage, countryImage, playerFrame;
    engine::Ref<PredefinedIconView> playerIconView;
    engine::Ref<engine::UiRect> panel, countryContainer, inGameContainer;
    engine::Ref<engine::Button> editButton;
    engine::Ref<Slides> submitControl;
    // The original vertical positions of the two rows, from which UpdateProfile chooses the place
    // of the date.
    float countryPlace = 0, inGamePlace = 0;
    float ownHeight = 0;  // the panel's height on the player's own page; other pages have no button at the bottom
};

}  // namespace framework
