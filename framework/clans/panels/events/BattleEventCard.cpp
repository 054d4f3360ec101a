#include "framework/clans/panels/events/BattleEventCard.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Toggle.h"
#include "foundation/DateUtils.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/events/BattleEvent.h"
#include "framework/clans/panels/LandingClanPanel.h"
#include "framework/core/TimeModule.h"
#include "framework/screens/FragmentsSystem.h"

namespace framework {

// Seconds until the battle's state is loaded again. `soon` is for a battle that should have begun, although the service
// hasn't said so yet.
static constexpr std::int64_t synchronizePeriod = 30, soon = 2;

void BattleEventCard::Describe(engine::Archive& archive) { archive.Needs("Text", line).Needs("Badge", badge); }

void BattleEventCard::OnStart() {
    auto& tab = *Owner()->Get<engine::Toggle>();
    tab.onChanged.Connect(this, [this](bool on) {
        if (on)
            OpenBattle();
    });
    // a second tap on the card returns to the battle's page
    tab.onAgain.Connect(this, [this] {
        if (!Owner()->GetAbove<LandingClanPanel>()->Shows(ClanFragmentKind::BattleEvent))
            OpenBattle();
    });
}

bool BattleEventCard::UpdateCardWithEvent(ClanEvent* event) {
    auto* battle = dynamic_cast<BattleEvent*>(event);
    if (!battle)
        return false;
    if (!battleEvent) {
        battleEvent = battle;
        battle->OnSynchronizeFinished.Connect(this, &BattleEventCard::OnEventSynchronized);
        state = DetectNewState();
        synchronizeTimer = synchronizePeriod;
        if (state == CardState::EndingBattle)
            battle->SynchronizeBattle(true);
        TimeModule::Instance().Ticked.Connect(this, [this](const ChronometerTick&) { OnTick(); });
        ShowState();
    }
    return state != CardState::Close;
}

// While the player can still take a prize, the card shows that instead of the time until the next battle.
CardState BattleEventCard::DetectNewState() const {
    const std::int64_t now = TimeModule::ServiceTime();
    const auto& battle = battleEvent->Battle();
    if (battle && battle->IsOnProcess(now) && battleEvent->HaveBattle())
        return CardState::InBattle;
    if (battle && battle->IsOver(now)) {
        if (!battle->FinalBattleDataWasLoaded)
            return CardState::EndingBattle;
        if (battleEvent->CanTakeBattleReward() || battleEvent->CanTakeTopReward())
            return CardState::EndBattle;
    }
    if (now < battleEvent->NextBattleTime())
        return CardState::CountDown;
    return battleEvent->HaveBattle() ? CardState::Close : CardState::WaitBattle;
}

void BattleEventCard::OnTick() {
    const CardState next = DetectNewState();
    if (next == state) {
        if (--synchronizeTimer <= 0) {
            synchronizeTimer = synchronizePeriod;
            if (state == CardState::WaitBattle)
                battleEvent->Invalidate();
            else
                battleEvent->SynchronizeBattle(false);
        }
        return ShowState();
    }
    // If the battle should have begun, the service is soon asked again, because its clock may be a moment behind.
    synchronizeTimer = next == CardState::WaitBattle ? soon : synchronizePeriod;
    if (next == CardState::EndingBattle)
        battleEvent->SynchronizeBattle(true);
    else
        battleEvent->Invalidate();  // loads the player's own data, which tells what comes next
    if (next == CardState::Close || next == CardState::CountDown)
        return DestroyCard();
    state = next;
    ShowState();
}

void BattleEventCard::OnEventSynchronized() {
    if (battleEvent->IsSynchronizeSuccess())
        return ShowState();
    ShowError([event = battleEvent] {
        if (event)
            event->SynchronizeBattle(true);
    });
}

void BattleEventCard::ShowState() {
    line->text = Line();
    badge->SetActive(state == CardState::EndBattle);
}

std::string BattleEventCard::Line() const {
    const engine::TextTable& texts = engine::TextTable::Get();
    const auto until = [](std::int64_t time) {
        return foundation::DateUtils::BuildHHMMSS(static_cast<double>(time) -
                                                  static_cast<double>(TimeModule::ServiceTime()));
    };
    switch (state) {
        case CardState::CountDown:
            return texts.Find("CLAN_BATTLE_STARTS", {until(battleEvent->NextBattleTime())});
        case CardState::InBattle: {
            const std::optional<Battle>& battle = battleEvent->Battle();
            if (!battle)  // the player has left his clan; the card disappears with the next check
                return {};
            if (!battle->IsFought(TimeModule::ServiceTime()))
                return texts.Find("CLAN_BATTLE_COUNTS", {until(battle->EndDate)});
            const ClanPtr clan = ClanCore::Get().State.OwnClan();
            return texts.Find("CLAN_BATTLE_LEFT", {clan ? battle->PlaceOf(clan->Id) : 0, until(battle->LastMoment())});
        }
        case CardState::EndBattle:
            return texts.Find(battleEvent->CanTakeBattleReward() ? "CLAN_BATTLE_CHEST" : "CLAN_BATTLE_PRIZE");
        default:
            return texts.Find("LOADING_2");
    }
}

void BattleEventCard::OpenBattle() {
    auto* home = Owner()->GetAbove<LandingClanPanel>();
    home->OpenPage([home] { home->FragmentsSystem()->ShowBattleEvent(); });
}

}  // namespace framework
