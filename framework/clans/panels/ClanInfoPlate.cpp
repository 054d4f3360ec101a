/*
 * Fills the texts and marks beside the clans' pages from ClanCore. Validate is the way in: it
 * switches the objects for members and for others, copies the clan's facts through UpdateViews,
 * refreshes the unread marks and, if nextLook has come, starts LoadPlaces. The ranking places
 * arrive later than the rest, so "?" stands in for them at first. shownClan and nextLook carry the
 * state from one call to the next.
 */
#include "framework/clans/panels/ClanInfoPlate.h"

#include <utility>

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "framework/arena/gameserver/ServerConnection.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ClanTops.h"
#include "framework/clans/ValidateHelper.h"
#include "framework/clans/chat/clan/ClanChat.h"
#include "framework/clans/chat/world/WorldChat.h"
#include "framework/clans/panels/widgets/ClanRequestController.h"
#include "framework/core/TimeModule.h"
#include "framework/screens/PeopleScreens.h"

namespace framework {

void ClanInfoPlate::Describe(engine::Archive& archive) {
    archive.Needs("Clan/Title", nameText).Needs("Clan/Place/Amount", placeText);
    archive.Needs("Clan/People/Amount", playerPlaceText).Finds("Clan/Score/Amount", scoreText);
    archive.Needs("Clan/Place", placeGameObject).Finds("Clan/Asking", clanRequestGameObject);
    archive.Finds("Clan/Asking/Amount", requestCountText);
    archive.Finds("Clan/Risen", placeChangeIcon).Finds("Clan/Requests", clanRequestController);
    archive.Needs("Chat/Badge", clanChat.mark).Needs("Chat/Badge/Amount", clanChat.amount);
    archive.Needs("World/Badge", worldChat.mark).Needs("World/Badge/Amount", worldChat.amount);
    archive.Finds("Tops/Place", playerTopText);
    archive("clanObjects", clanObjects)("noClanObjects", noClanObjects);
}

void ClanInfoPlate::OnStart() {
    const ClanCore* core = ClanCore::Find();
    // Without a core, no events are connected and the player's place isn't set to "?".
    if (!core)
        return;
    ShowPlayersPlace("?");
    core->Chat->OnNewMessagesCountChanged.Connect(this, &ClanInfoPlate::ShowUnread);
    core->World->OnNewMessagesCountChanged.Connect(this, &ClanInfoPlate::ShowUnread);
}

// The text is exact up to 100: a count of 100 gives "100", 101 gives "100+". At 0 the mark is
// hidden.
void ClanInfoPlate::Unread::Show(std::int64_t count) const {
    mark->SetActive(count > 0);
    amount->text = count > 100 ? "100+" : std::to_string(count);
}

void ClanInfoPlate::ShowUnread() {
    const ClanCore& core = ClanCore::Get();
    clanChat.Show(core.Chat->UnreadedMessageCount);
    worldChat.Show(core.World->UnreadedMessageCount);
}

void ClanInfoPlate::Validate() {
    const clans::IState& state = ClanCore::Get().State;
    const bool isMember = state.Is(ClanRole::Member);
    for (const engine::Ref<engine::Object>& one : clanObjects)
        one->SetActive(isMember);
    for (const engine::Ref<engine::Object>& one : noClanObjects)
        one->SetActive(!isMember);
    // This must come before the check of nextLook below, because UpdateViews sets nextLook to 0
    // for a different clan, and the places then load in this same call. OwnClan is read only for
    // members.
    if (isMember)
        UpdateViews(*state.OwnClan());
    ShowUnread();
    if (TimeModule::ActualTime() >= nextLook)
        Start(LoadPlaces());
}

engine::Task<> ClanInfoPlate::LoadPlaces() {
    constexpr std::int64_t pause = 60;
    constexpr int placesAlone = -1;
    // Set before the first co_await, so that calls to Validate while the answers are pending don't
    // start another load. A call at 1000 allows the next one at 1060, unless the clan changes or a
    // request fails.
    nextLook = TimeModule::ActualTime() + pause;
    // A place of 0 or less gives "-" instead of a number.
    const auto place = [](std::int64_t at) { return at > 0 ? ValidateHelper::PlaceToSlimString(at) : "-"; };
    const auto players = ServerConnection::Get().GetUsersTop(placesAlone, "all_time", {});
    const auto clans = ClanCore::Get().Tops->GetTimeTop(placesAlone, "all_time");
    const auto player = co_await players;
    if (player.Success())
        ShowPlayersPlace(place(player.Result().LocalUserInfo.Place));
    const auto clan = co_await clans;
    if (clan.Success() && clan.Result().UserClan)
        placeText->text = place(clan.Result().UserClan->TimeTopPlace);
    // After a failure the next Validate loads again at once instead of waiting for the pause to
    // end. An answer without a UserClan doesn't count as a failure.
    if (!player.Success() || !clan.Success())
        nextLook = 0;
}

void ClanInfoPlate::ShowPlayersPlace(const std::string& place) {
    if (playerTopText)
        playerTopText->text = engine::TextTable::Get().Find("TOP_YOUR_PLACE", {place});
}

void ClanInfoPlate::UpdateViews(const Clan& clan) {
    const ClanCore& core = ClanCore::Get();
    const bool isUpright = !ClanFragment::InLandscapeOrientation();
    const bool letsIn = core.State.Is(ClanRole::Moderator);
    nameText->text = clan.Title;
    // std::exchange stores the new id and returns the old one, so this runs only when the clan
    // differs from the one shown before. The former clan's place must not stay beside the new
    // name.
    if (std::exchange(shownClan, clan.Id) != clan.Id) {
        placeText->text = "?";
        nextLook = 0;
    }
    if (placeChangeIcon)
        placeChangeIcon->SetActive(clan.IsRideHigherInTop());
    playerPlaceText->text = isUpright ? engine::TextTable::Get().Find("CLANS_LOCAL_FROM_TOTAL_PLACE",
                                                                      {clan.GetUserPlace(core.PlayerId()), clan.Amount})
                                      : std::to_string(clan.Amount);
    if (scoreText)
        scoreText->text = std::to_string(static_cast<std::int64_t>(clan.Score));
    if (clanRequestController)
        clanRequestController->SetRequests(clan.JoinRequests(), letsIn);
    // Just one of the two objects is active here. With 3 requests, a moderator sees "+3" and other
    // members still see the clan's place.
    if (!isUpright && clanRequestGameObject) {
        const bool hasRequests = letsIn && clan.JoinRequests() > 0;
        clanRequestGameObject->SetActive(hasRequests);
        placeGameObject->SetActive(!hasRequests);
        requestCountText->text = "+" + std::to_string(clan.JoinRequests());
    }
}

}  // namespace framework
