#include "framework/clans/screens/BattleEventFragment.h"

#include <algorithm>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Toggle.h"
#include "foundation/DateUtils.h"
#include "framework/alerts/toasts/Problem.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ClanErrorCodes.h"
#include "framework/clans/ValidateHelper.h"
#include "framework/clans/events/EventsCore.h"
#include "framework/clans/screens/BattleClanRow.h"
#include "framework/clans/screens/tops/TopUserCellController.h"
#include "framework/core/TimeModule.h"
#include "framework/screens/FragmentsSystem.h"
#include "framework/uikit/Busy.h"
#include "framework/uikit/Rows.h"

namespace framework {

void BattleEventFragment::Describe(engine::Archive& archive) {
    ClanFragment::Describe(archive);
    archive.Needs("State/Title", title).Needs("State/Text", text).Needs("State/Time", time);
    archive.Needs("State/Place", placeLine).Needs("State/Place/Amount", place);
    archive.Needs("State/Own", ownLine).Needs("State/Own/Amount", own).Needs("Guide", guide).Needs("Tabs", tabs);
    archive.Needs("Tabs/Clans", clansTab).Needs("Tabs/Heroes", heroesTab).Needs("State/Fight", fight);
    archive.Needs("State/Reward", reward).Needs("State/TopReward", topReward);
    archive.Needs("State/Reward/Icon", chest);
    archive("clans", clans)("heroes", heroes);
}

BattleEvent* BattleEventFragment::BattleEvent() {
    const ClanCore* core = ClanCore::Find();
    auto* events = core ? core->Modules.Get<EventsCore>() : nullptr;
    return events ? &events->BattleEvent : nullptr;
}

void BattleEventFragment::OnStart() {
    framework::BattleEvent* event = BattleEvent();
    if (!event)
        return;
    event->OnSynchronizeFinished.Connect(this, &BattleEventFragment::LoadingRatingData);
    TimeModule::Instance().Ticked.Connect(this, [this](const ChronometerTick&) { OnTick(); });
    ClanCore::Get().State.OnClanChanged.Connect(this, [this] {
        if (!ClanCore::Get().State.Is(ClanRole::Member))
            CloseRequest();  // the clans' home tells the player what has happened to his clan
    });
    clans->onPress.Connect(this, [this](std::size_t at) { OpenClanFragment(clanIds[at]); });
    heroes->onPress.Connect(this, [this](std::size_t at) { OpenPlayerFragment(users[at]); });
    reward->onClick.Connect(this, [event] { event->TakeBattleReward(); });
    topReward->onClick.Connect(this, [this] { Start(TakeTopReward()); });
    clansTab->SetOn(true);
    LoadingRatingData();
}

engine::Task<> BattleEventFragment::TakeTopReward() {
    const Busy waiting(*topReward);
    const auto taken = co_await BattleEvent()->TakeTopReward();
    if (!taken.Success())
        Tell({"TakeTopReward", "CLANS_NOTIF_ERROR_TAKE_INVITE_REWARD"}, taken);
}

void BattleEventFragment::LoadingRatingData() {
    const framework::BattleEvent& event = *BattleEvent();
    std::vector<BattleClanRow::Standing> standings;
    clanIds.clear();
    if (event.Battle())
        for (const remote::BattleClanData& clan : event.Battle()->clansData) {
            standings.push_back({clan, event.Battle()->clansData.front().Score});
            clanIds.push_back(clan.id);
        }
    clans->Show<BattleClanRow>(standings);
    users = event.LeaderTop();
    std::vector<TopUserCellController::Entry> best;
    for (const ClanUserPtr& user : users)
        best.push_back(
            {.playerId = user->Id, .place = static_cast<std::int64_t>(best.size()) + 1, .score = user->BattleScore});
    heroes->Show<TopUserCellController>(best);
    OnTick();
}

void BattleEventFragment::OnTick() {
    const framework::BattleEvent& event = *BattleEvent();
    const std::int64_t now = TimeModule::ServiceTime();
    const auto& battle = event.Battle();
    const bool hasPrize = event.CanTakeBattleReward() || event.CanTakeTopReward();
    const bool isNextNear =
        event.NextBattleTime() > now && static_cast<float>(event.NextBattleTime() - now) <= event.Settings.timeToAlert;
    const bool isOn = battle && battle->IsFought(now);
    // the fight is over, but devices can still report the last victories
    const bool isCounted = battle && battle->IsOnProcess(now) && !isOn;
    const bool isOver = battle && battle->IsOver(now) && (hasPrize || !isNextNear);
    const auto until = [&](std::int64_t moment) {
        return foundation::DateUtils::BuildHHMMSS(static_cast<double>(moment - now));
    };
    const ClanPtr clan = ClanCore::Get().State.OwnClan();
    place->text = ValidateHelper::PlaceToString(battle && clan ? battle->PlaceOf(clan->Id) : 0);
    if (isOn)
        ShowWords("BATTLE_IS_ON", "ENDS_IN");
    else if (isCounted)
        ShowWords("CLAN_BATTLE_OVER", "CLAN_BATTLE_COUNTS_IN");
    else if (isOver)
        ShowWords("CLAN_BATTLE_OVER", "CLAN_BATTLE_PLACE");
    else
        ShowWords("CLAN_BATTLE_GET_READY", "CLAN_BATTLE_STARTS_IN");
    time->text = isOver      ? place->text
                 : isOn      ? until(battle->LastMoment())
                 : isCounted ? until(battle->EndDate)
                             : until(event.NextBattleTime());
    placeLine->SetActive(isOn || isCounted);
    const auto self = std::ranges::find(users, ClanCore::Get().PlayerId(), [](const ClanUserPtr& u) { return u->Id; });
    if (self != users.end())
        own->text = "+" + std::to_string(static_cast<std::int64_t>((*self)->BattleScore));
    const bool hasBegun = isOn || isCounted || isOver;
    ownLine->SetActive(hasBegun && self != users.end());
    guide->SetActive(!hasBegun);
    tabs->SetActive(hasBegun);
    engine::Above<engine::ScrollView>(*clans).Owner()->SetActive(hasBegun && clansTab->IsOn());
    engine::Above<engine::ScrollView>(*heroes).Owner()->SetActive(hasBegun && heroesTab->IsOn());
    fight->Owner()->SetActive(isOn);
    reward->Owner()->SetActive(event.CanTakeBattleReward());
    if (event.CanTakeBattleReward())
        BattleClanRow::ShowPrize(*chest, battle->PlaceOf(clan->Id));
    topReward->Owner()->SetActive(event.CanTakeTopReward());
}

void BattleEventFragment::ShowWords(const std::string& titleKey, const std::string& textKey) {
    title->text = engine::TextTable::Get().Find(titleKey);
    text->text = engine::TextTable::Get().Find(textKey);
}

void BattleEventFragment::OpenClanFragment(const std::string& clanId) { Start(OpenClan(clanId)); }

engine::Task<> BattleEventFragment::OpenClan(std::string clanId) {
    const auto clan = co_await Wait(ClanCore::Get().ClanCache.LoadClanAsync(std::move(clanId)));
    if (clan.Success())
        System->ShowClanInfo(clan.Result(), InfoType::Info);
    else
        Tell(ClanErrorCodes::ClanNotLoaded, clan);
}

void BattleEventFragment::OpenPlayerFragment(const ClanUserPtr& user) {
    if (user)
        Start(OpenPlayer(user));
}

engine::Task<> BattleEventFragment::OpenPlayer(ClanUserPtr user) {
    const auto clan = co_await Wait(ClanCore::Get().ClanCache.LoadClanAsync(user->ClanId));
    if (clan.Success())
        System->ShowPlayerInfo(user->Id, clan.Result()->GetUser(user->Id), clan.Result());
    else
        Tell(ClanErrorCodes::ClanNotLoaded, clan);
}

}  // namespace framework
