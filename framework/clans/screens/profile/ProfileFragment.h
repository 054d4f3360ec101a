/*
 * Declares the profile page of the clans' window. The player to show arrives as Subject, through
 * About<PlayerSubject>, and the private methods split one redraw into parts that don't depend on
 * each other's results.
 */
#pragma once

#include <string>

#include "framework/clans/Clan.h"
#include "framework/screens/PeopleScreens.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace framework {
class IPlayerProfile;
class PredefinedIconView;
class ProfileBadgesController;
class ProfileClanActionsController;
class Slides;

// Subject has to be filled before OnStart: with an empty player id the page connects no events and
// loads nothing.
class ProfileFragment : public ClanFragment, public About<PlayerSubject> {
public:
    ClanFragmentKind Kind() const override { return ClanFragmentKind::Player; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnFocus() override;

private:
    // Ends with a redraw of its own, so callers just start it.
    engine::Task<> LoadProfile();
    void UpdateProfile();
    void Edit();
    // The user may be null, while the profile is always needed.
    void ShowMember(const ClanUser* user, const IPlayerProfile& profile);
    // Null means that no clan is shown.
    void ShowClan(const Clan* clan);
    void CheckBadge(const IPlayerProfile& profile);

    engine::Ref<engine::Text> nickname, score, weeklyScore, country, inGame, online, clanTitle;
    engine::Ref<PredefinedIconView> playerIcon;
    engine::Ref<engine::Image> countryImage, badgeImage, clanIcon;
    engine::Ref<engine::Object> badgePlaceholderContainer, countryContainer, inGameContainer, weeklyContainer,
        onlineContainer, clanContainer;
    engine::Ref<engine::Button> editButton;
    engine::Ref<Slides> editControl;
    // These two components get their data at the end of each UpdateProfile, and each hides itself
    // when it has nothing to offer.
    engine::Ref<ProfileBadgesController> badges;
    engine::Ref<ProfileClanActionsController> actions;
};

}  // namespace framework
