/*
 * Shows one player's profile page: name, icon, country, scores, clan, badges and the actions that
 * a clan member may take. UpdateProfile is the centre: it redraws the whole page from the profile
 * cache and the clan data, and each event connected in OnStart leads to it. LoadProfile refreshes
 * the cache and then calls it as well, so the page first shows what is known and later what was
 * loaded. The badges and the clan actions are passed on to their own controllers.
 */
#include "framework/clans/screens/profile/ProfileFragment.h"

#include <cmath>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/language/Format.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/arena/gameserver/GameServerFeature.h"
#include "framework/arena/gameserver/PlayerFacts.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/arena/gameserver/PredefinedIconView.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/MemberTimes.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/clans/badges/WornBadge.h"
#include "framework/clans/screens/profile/ProfileBadgesController.h"
#include "framework/clans/screens/profile/ProfileClanActionsController.h"
#include "framework/core/QNGC.h"
#include "framework/screens/FragmentsSystem.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "framework/uikit/Slides.h"

namespace framework {

void ProfileFragment::Describe(engine::Archive& archive) {
    ClanFragment::Describe(archive);
    archive.Needs("Player/Title", nickname).Needs("Face/Face/Icon", playerIcon).Needs("Player/Award", badgeImage);
    archive.Needs("Player/NoAward", badgePlaceholderContainer).Needs("Player/Country", countryContainer);
    archive.Needs("Country/Icon", countryImage).Needs("Country/End/Amount", country);
    archive.Needs("Player/Age", inGameContainer).Needs("Age/End/Amount", inGame);
    archive.Needs("Player/Edit", editControl).Needs("Player/Edit", editButton);
    archive.Needs("Cups/Amount", score).Needs("Weekly", weeklyContainer).Needs("Weekly/Amount", weeklyScore);
    archive.Needs("Online", onlineContainer).Needs("Online/Amount", online);
    archive.Needs("Clan", clanContainer).Needs("Clan/Icon", clanIcon).Needs("Clan/Title", clanTitle);
    archive.Needs("Badges", badges).Needs("Actions", actions);
}

void ProfileFragment::OnStart() {
    if (Subject.playerId.empty())
        return;  // in the gallery of screens, the template's sample content is shown
    // Connected before the first draw, so that a change of clan, badges or the player's
    // registration redraws the page while it is open.
    ClanCore::Get().State.OnClanChanged.Connect(this, &ProfileFragment::UpdateProfile);
    // There may be no badges storage. The page then works without badge updates.
    if (auto* storage = ClanCore::Get().PlayerBadges())
        storage->OnBadgesUpdate.Connect(this, &ProfileFragment::UpdateProfile);
    editButton->onClick.Connect(this, &ProfileFragment::Edit);
    PlayerCore& player = QNGC::Feature<GameServerFeature>()->PlayerCore;
    for (engine::Event<>* told : {&player.UserRegistered, &player.UserUpdated})
        told->Connect(this, &ProfileFragment::UpdateProfile);
    editControl->SetShown(false, true);
    // Draws the cached data at once instead of waiting for the load that starts below.
    UpdateProfile();
    Start(LoadProfile());
}

// Opens the editor above the clans' window, not inside it. A player who hasn't registered is asked to do so instead.
void ProfileFragment::Edit() {
    ScreensController& screens = QNGC::Feature<ScreensFeature>()->CoreScreensSystem();
    if (screens.IsPlayerRegistered())
        screens.OpenFragment(PlayerFragmentKind::PlayerEdit);
    else
        screens.OpenRegistration(std::make_shared<PlayerRegisterPanelOptions>());
}

// Loads again whenever the page gets the focus, so changes made elsewhere in the meantime appear.
// Without a player id there is nothing to ask for, as in OnStart.
void ProfileFragment::OnFocus() {
    if (!Subject.playerId.empty())
        Start(LoadProfile());
}

engine::Task<> ProfileFragment::LoadProfile() {
    // The id is captured by value, so the request doesn't depend on Subject. The result isn't
    // examined: when Try returns, the page is redrawn from whatever the cache holds.
    co_await Try([id = Subject.playerId] { return PlayerProfileCache::Get().LoadPlayersAsync({id}); },
                 {"OnPlayerGetFailed", "CLANS_NOTIF_ERROR_NETWORK_CONNECTION", {}, true});
    UpdateProfile();
}

// Can run at any time and any number of times, since it sets each part from current data and
// remembers nothing from the last call.
void ProfileFragment::UpdateProfile() {
    const IPlayerProfile& profile = PlayerProfileCache::Get().GetCachedPlayer(Subject.playerId);
    // If the subject has a clan, the member is looked up in it anew on each redraw, so a role or
    // score that changed there is seen. Without a clan, the user that came with the subject is
    // used.
    const ClanUserPtr user = Subject.clan ? Subject.clan->GetUser(Subject.playerId) : Subject.user;
    const ClanPtr clan = user ? Subject.clan : nullptr;  // null if the player has left the clan or was removed

    nickname->text = PlayerProfileCache::Get().NickOf(Subject.playerId);
    // Reads nickname->text, so the nickname has to be set first.
    SetTitle(profile.IsLocal() ? "YOU" : nickname->text);
    playerIcon->SetIcon(profile.Icon());
    countryContainer->SetActive(!profile.Country().empty());
    country->text = engine::TextTable::Get().Find(profile.Country());
    countryImage->sprite = PlayerFacts::FlagOf(profile);
    // A registration date of 0 counts as unknown and hides the time in the game.
    inGameContainer->SetActive(profile.RegisterDate() > 0);
    inGame->text = PlayerFacts::InGame(profile);
    editControl->SetShown(profile.IsLocal());
    CheckBadge(profile);
    ShowMember(user.get(), profile);
    ShowClan(clan.get());
    badges->SetData(profile);
    // Gets the checked clan, not Subject.clan. For somebody who has left, both arguments are null
    // and the actions disappear.
    actions->SetData(clan, user);
}

// Shows the numbers that depend on clan membership. The user is null for a player without one: the
// score then comes from the profile, and the weekly score and the online state are hidden.
void ProfileFragment::ShowMember(const ClanUser* user, const IPlayerProfile& profile) {
    // Rounded before it is formatted, so 1234.5 is shown as 1235.
    score->text = engine::Format("{0:N0}", {std::round(user ? user->Score : profile.Score())});
    if (user)
        MemberTimes::ShowWeeklyScore(*weeklyScore, *user, MemberTimes::Background::Dark);
    // Has to follow ShowWeeklyScore, whose text decides here. The user is tested first, because a
    // text left from an earlier redraw says nothing about a player who is no longer a member.
    weeklyContainer->SetActive(user && !weeklyScore->text.empty());
    onlineContainer->SetActive(user != nullptr);
    if (user)
        online->text = MemberTimes::Online(*user);
}

// A null clan hides the block and leaves its old icon and title unseen.
void ProfileFragment::ShowClan(const Clan* clan) {
    clanContainer->SetActive(clan != nullptr);
    if (!clan)
        return;
    clanIcon->sprite = ClanCore::Get().IconOf(*clan).smallIcon;
    clanTitle->text = clan->Title;
}

// Chooses between the worn badge, the placeholder and nothing. Another player's page gets neither
// of the two here.
void ProfileFragment::CheckBadge(const IPlayerProfile& profile) {
    badgeImage->sprite = profile.IsLocal() ? WornBadge(profile) : nullptr;
    badgeImage->Owner()->SetActive(badgeImage->sprite != nullptr);
    // Uses the sprite set above, so the order matters. The placeholder needs a badges storage, the
    // player's own profile and no worn badge.
    badgePlaceholderContainer->SetActive(ClanCore::Get().PlayerBadges() && profile.IsLocal() && !badgeImage->sprite);
}

}  // namespace framework
