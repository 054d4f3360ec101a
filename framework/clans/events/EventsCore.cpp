#include "framework/clans/events/EventsCore.h"

#include "engine/base/Archive.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/uikit/Window.h"
#include "remote/clans/Clans.h"

namespace framework {

EventsCore::EventsCore(ClanCore& core, const ClanEventsSettings& settings, const BattleDefaults& battle)
    : ClanModule(core),
      BattleEvent(core, battle),
      settings(settings),
      battleCard(settings.battleEventCard.empty() ? nullptr : Window::LayoutOf(settings.battleEventCard)) {
    BattleEvent.OnEventStateChanged.Connect(this, &EventsCore::EventStateChanged);
    BattleEvent.OnBattleFought.Connect(this, [this] {
        if (auto* badges = Core.PlayerBadges())
            badges->EventsBadges.IncrementEventsEnterProgress();
    });
    BattleEvent.OnBattleRewardTaken.Connect(this, [this](int place) {
        if (auto* badges = Core.PlayerBadges(); badges && place == 1)
            badges->EventsBadges.IncrementEventTopProgress();
    });
    BattleEvent.OnInvalidate.Connect(this, [this](ClanEvent&) { Core.Validate(); });
}

void EventsCore::DescribeState(engine::Archive& state) {
    if (state.Enter("bttlEvnt")) {
        BattleEvent.DescribeState(state);
        state.Leave();
    }
}

void EventsCore::OnUserInfo(const remote::PlayerMainInfo& info) {
    const std::optional<remote::ClanUser>& user = Core.State.User();
    BattleEvent.UpdateBattleData(user ? user->BattleId : -1, info.nextBattleTime, info.haveBattle);
    BattleEvent.CheckEventStatus();
}

bool EventsCore::CheckEventController(const ClanEvent* event, bool enabled, const engine::Template* controller) {
    return event && enabled && controller && event->EventInProccess();
}

ClanEvent* EventsCore::GetEventWithCard() {
    return CheckEventController(&BattleEvent, settings.battleEventEnabled, battleCard.get()) ? &BattleEvent : nullptr;
}

engine::Asset<engine::Template> EventsCore::GetCardTemplateForEvent(const ClanEvent* event) const {
    return event && event->EventType() == EventType::Battle ? battleCard : nullptr;
}

void EventsCore::EventStateChanged(ClanEvent& event) {
    if (!IsEventSupported(event.EventType()))
        return;
    OnEventStateChanged.Raise(event.EventType());
    if (event.EventInProccess() && !event.IsExecuted) {
        event.IsExecuted = true;
        event.ExecuteEvent();
    }
}

}  // namespace framework
