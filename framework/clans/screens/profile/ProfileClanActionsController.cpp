/*
 * Runs the row of buttons with which a clan member can ping, promote, demote or kick another
 * member. SetData stores the clan and the member, and UpdateView hides the row or locks the single
 * buttons according to the roles. The ping button also depends on time, so it is refreshed
 * separately on each update. Presses read the stored member, and the three role actions are handed
 * to MemberDeeds together with the page.
 */
#include "framework/clans/screens/profile/ProfileClanActionsController.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "foundation/DateUtils.h"
#include "framework/alerts/toasts/Problem.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/PingManager.h"
#include "framework/clans/screens/MemberDeeds.h"
#include "framework/clans/screens/profile/ProfileClanActionButtonController.h"
#include "framework/clans/screens/profile/ProfileFragment.h"

namespace framework {

void ProfileClanActionsController::Describe(engine::Archive& archive) {
    archive.Needs("Ping", pingButton).Needs("Promote", promoteButton);
    archive.Needs("Demote", demoteButton).Needs("Kick", kickButton);
}

void ProfileClanActionsController::OnCreate() {
    // Found once and captured by the handlers below. They read otherUser at the time of the press,
    // so a later SetData needs no new connections.
    auto* page = &engine::Above<ProfileFragment>(*this);
    pingButton->OnButtonClicked.Connect(this, [this] { Start(Ping()); });
    promoteButton->OnButtonClicked.Connect(this,
                                           [this, page] { MemberDeeds::PromoteUserRequest(*page, otherUser->Id); });
    demoteButton->OnButtonClicked.Connect(this, [this, page] { MemberDeeds::DemoteUserRequest(*page, otherUser->Id); });
    kickButton->OnButtonClicked.Connect(this, [this, page] { MemberDeeds::KickUserRequest(*page, otherUser->Id); });
}

void ProfileClanActionsController::SetData(ClanPtr next, ClanUserPtr user) {
    clan = std::move(next);
    otherUser = std::move(user);
    UpdateView();
}

void ProfileClanActionsController::UpdateView() {
    const ClanCore& core = ClanCore::Get();
    // The row is for two different members of the player's own clan. One's own profile, a player
    // of another clan, or somebody whose role is None hides it. The null checks come first because
    // the later conditions dereference both pointers.
    const bool isOfOwnClan = clan && otherUser && core.State.Is(ClanRole::Member) && core.State.IsUserClan(clan->Id) &&
                             otherUser->Id != core.PlayerId() && otherUser->Role != ClanRole::None;
    Owner()->SetActive(isOfOwnClan);
    if (!isOfOwnClan)
        return;
    const ClanRole own = clan->GetUserClanRole(core.PlayerId());
    // SetView takes "locked", hence the negations here: a role that may promote gives false, which
    // leaves the button usable.
    promoteButton->SetView(!ClanRoleUtils::MayPromote(own, otherUser->Role));
    demoteButton->SetView(!ClanRoleUtils::MayDemote(own, otherUser->Role));
    kickButton->SetView(!clan->MayKick(own, otherUser->Id));
    UpdatePingView();
}

void ProfileClanActionsController::UpdatePingView() {
    const auto* pings = ClanCore::Get().Modules.Get<PingManager>();
    // OnUpdate calls this directly, so it can't rely on the checks in UpdateView.
    if (!clan || !otherUser)
        return;
    const PingAvailability can = pings ? pings->CanPingPlayer(otherUser->Id, *clan) : PingAvailability();
    // A remaining time wins over Available: when it is set, the button is locked and shows the
    // time, whatever Available says.
    if (can.TimeLeft)
        pingButton->SetLockedTimeView(foundation::DateUtils::BuildHHMMSS(static_cast<double>(*can.TimeLeft)));
    else
        pingButton->SetView(!can.Available);
}

engine::Task<> ProfileClanActionsController::Ping() {
    const auto pinged = co_await ClanCore::Get().Modules.Get<PingManager>()->PingPlayer(otherUser->Id, clan);
    // Success needs no redrawing here, because the next OnUpdate asks PingManager again.
    if (!pinged.Success())
        Tell({"Ping"}, pinged);
}

}  // namespace framework
