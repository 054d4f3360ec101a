/*
 * Declares the view of a clan's details; its owner passes a clan to SetClan and connects the
 * buttons that the getters return.
 */
#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace framework {
class EngagedButtonController;
class JoinButtonController;

// Despite its name, upright games use this, too.
class ClanInfoControllerLandscape : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    // Takes a clan that isn't null. The view doesn't listen for changes, so it has to be called
    // again when the clan or the player's role changes.
    void SetClan(ClanPtr next);
    // Why the player can't join this clan. Whether he is in another clan doesn't matter.
    enum class Hindrance { None, FullHouse, TooFewCups };
    // Static, so the question can be answered without a view.
    static Hindrance WhyNotJoin(const Clan& clan);

    engine::Button& EditButton() const { return *editButton; }
    engine::Button& InviteButton() const { return *inviteButton; }
    engine::Button& ExitButton() const { return *exitButton; }
    engine::Button& JoinCancelButton() const { return *joinCancelButton; }
    // The type needs its namespace here, since the method of the same name hides it inside the
    // class.
    framework::JoinButtonController& JoinButtonController() const { return *joinButtonController; }

private:
    void ShowTexts();
    void ShowButtons();

    engine::Ref<engine::Text> worldPlaceText, localPlaceText, localPlaceCountryText, createDateText, scoreText,
        userAmountText, clanNameText, clanDescText, joinRequirementText;
    engine::Ref<engine::Image> countryFlagImage, iconView;
    engine::Ref<engine::Object> description, privacyMarker, inClanButtonsContainer, joinCancelContainer;
    engine::Ref<engine::Button> editButton, inviteButton, exitButton, joinCancelButton;
    engine::Ref<framework::JoinButtonController> joinButtonController;
    engine::Ref<EngagedButtonController> engagedButton;
    // Null until the first SetClan.
    ClanPtr clan;
};

}  // namespace framework
