#include "game/flow/quests/Calendar.h"

#include "framework/arena/PVPArenaFeature.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/events/EventsCore.h"
#include "framework/core/TimeModule.h"
#include "game/common/P.h"

namespace game {

using framework::EventsItemData;

static EventsItemData EventOf(int id, std::int64_t start, std::int64_t end) {
    EventsItemData event;
    event.eventId = id;
    event.startDate = start;
    event.endDate = end;
    return event;
}

void FillCalendar(framework::EventsData& calendar) {
    constexpr int arenaSeason = 1, clanBattle = 2;  // "eventContainerList" in GCConfig.json
    const std::int64_t now = framework::TimeModule::ActualTime();
    const auto* arena = P::Get().Arena();
    if (arena && arena->Active())
        calendar.currentEvents.push_back(EventOf(arenaSeason, 0, *arena->ActualState()->EndTime));

    const framework::ClanCore* clans = framework::ClanCore::Find();
    const auto* events = clans ? clans->Modules.Get<framework::EventsCore>() : nullptr;
    if (!events)
        return;
    if (const auto& battle = events->BattleEvent.Battle(); battle && battle->StartDate <= now) {
        EventsItemData event = EventOf(clanBattle, battle->StartDate, battle->EndDate);
        event.place = clans->State.OwnClan() ? battle->PlaceOf(clans->State.OwnClan()->Id) : 0;
        (battle->IsOnProcess(now) ? calendar.currentEvents : calendar.historyEvents).push_back(event);
    }
    if (const std::int64_t next = events->BattleEvent.NextBattleTime(); next > now)
        calendar.futureEvents.push_back(EventOf(clanBattle, next, next));
}

}  // namespace game
