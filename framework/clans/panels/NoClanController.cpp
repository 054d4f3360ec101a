/*
 * Chooses what players see in place of a clan's chat: a welcome, a notice that they were kicked or
 * that their clan was disbanded, or their open request to join. Show reads the player's status
 * from ClanCore, sets up the panels and then runs the transition. The buttons lead to other pages
 * through the LandingClanPanel above this object, which also does the work of cancelling a request
 * and of reloading the clan's state.
 */
#include "framework/clans/panels/NoClanController.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/widgets/Button.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/panels/LandingClanPanel.h"
#include "framework/clans/panels/widgets/PullToRefresh.h"
#include "framework/screens/FragmentsSystem.h"
#include "framework/uikit/Busy.h"

namespace framework {

void NoClanController::Describe(engine::Archive& archive) {
    archive.Needs("Newbie", newbiePanel).Needs("Buttons", searchButtonsContainer);
    archive.Needs("Kicked", kicked.panel).Needs("Kicked/Title", kicked.clanName).Needs("Kicked/Icon", kicked.clanIcon);
    archive.Needs("Kicked/Line/Kicker", kickerName).Needs("Disbanded", disbanded.panel);
    archive.Needs("Disbanded/Title", disbanded.clanName).Needs("Disbanded/Icon", disbanded.clanIcon);
    archive.Needs("Request", request.panel).Needs("Request/Body/Title", request.clanName);
    archive.Needs("Request/Body/Icon", request.clanIcon).Needs("Request", pullToRefresh);
    archive.Needs("Buttons/Create", createClanButton).Needs("Buttons/Find", findClanButton);
    archive.Needs("Request/Body/Cancel", cancelClanRequestButton);
}

void NoClanController::OnCreate() {
    createClanButton->onClick.Connect(this, &NoClanController::CreateClanRequest);
    findClanButton->onClick.Connect(this, &NoClanController::FindClanRequest);
    cancelClanRequestButton->onClick.Connect(this, &NoClanController::CancelClanRequest);
    pullToRefresh->onRefreshStarted.Connect(this, &NoClanController::RefreshClanInfoRequest);
}

// Looks the panel up among the objects above, so this controller has to sit below a
// LandingClanPanel.
LandingClanPanel& NoClanController::Panel() const { return engine::Above<LandingClanPanel>(*this); }

void NoClanController::Show() {
    const ClanCore& core = ClanCore::Get();
    const UserStatus status = core.State.Status();
    newbiePanel->SetActive(status == UserStatus::Left || status == UserStatus::NoClan);
    // A player whose request is still open counts as InClan here, so the buttons to create or find
    // a clan make way for the request.
    searchButtonsContainer->SetActive(!UserStatusUtils::InClan(status));
    // Fills in the title and icon just for a panel that is turned on, so a hidden one keeps its
    // old contents and no icon is looked up for it.
    const auto show = [&](const ClanViews& views, bool on, const std::string& title, const engine::Json& icon) {
        views.panel->SetActive(on);
        if (!on)
            return;
        views.clanName->text = title;
        views.clanIcon->sprite = core.IconOf(icon).bigIcon;
    };
    // After a kick or a disbanding, the name and icon come from the values kept in State, not from
    // OwnClan, which serves the request below.
    show(kicked, status == UserStatus::Kicked, core.State.ClanTitle, core.State.ClanIcon);
    show(disbanded, status == UserStatus::ClanDisbanded, core.State.ClanTitle, core.State.ClanIcon);
    if (const ClanPtr& clan = core.State.OwnClan())  // the clan that the player has asked to join
        show(request, UserStatusUtils::InClan(status), clan->Title, clan->Icon);
    else
        request.panel->SetActive(false);
    if (status == UserStatus::Kicked)
        ShowKicker();
    RunShowTransition();
}

void NoClanController::ShowKicker() {
    const std::string& kicker = ClanCore::Get().State.KickerId;
    // Shows the name that the cache can give now, then asks for the profile, whose answer goes to
    // NameKicker.
    kickerName->text = PlayerProfileCache::Get().NickOf(kicker);
    PlayerProfileCache::Get().GetPlayer(kicker, {this, &NoClanController::NameKicker});
}

void NoClanController::NameKicker(const IPlayerProfile& player) {
    // An empty nickname must not wipe out the name that ShowKicker has already set.
    if (!player.Nickname().empty())
        kickerName->text = player.Nickname();
}

void NoClanController::CreateClanRequest() {
    if (!UserStatusUtils::InClan(ClanCore::Get().State.Status()))
        Panel().FragmentsSystem()->ShowClanEdit(ClanPtr());
}

void NoClanController::FindClanRequest() {
    Panel().FragmentsSystem()->ShowClanTop(TopTargetType::Clans, TopType::Recommendations);
}

void NoClanController::CancelClanRequest() { Start(Cancel()); }

engine::Task<> NoClanController::Cancel() {
    // Lives until the coroutine ends, and so spans the whole wait for the panel's answer.
    const Busy waiting(*cancelClanRequestButton);
    co_await Panel().CancelClanRequest();
}

void NoClanController::RefreshClanInfoRequest() { Start(Refresh()); }

engine::Task<> NoClanController::Refresh() {
    // Asks for no loader, since the pull gesture started this refresh. The gesture is finished
    // after the wait, not before it.
    co_await Panel().RevalidateClan(false);
    pullToRefresh->FinishRefresh();
}

}  // namespace framework
