/*
 * Holds the clans' battle event and answers whether a type of event is supported. Only
 * EventType::Battle can be, and only if the settings enable it. For other types the answer is
 * false whatever the settings say.
 */
#pragma once

#include <string>

#include "framework/clans/ClanModule.h"
#include "framework/clans/data/ClansConfiguration.h"
#include "framework/clans/events/BattleEvent.h"

namespace framework {

class EventsCore : public ClanModule {
public:
    EventsCore(ClanCore& core, const ClanEventsSettings& settings, const BattleDefaults& battle);

    std::string SaveKey() const override { return "evntsCr"; }
    void DescribeState(engine::Archive& state) override;
    void OnUserInfo(const remote::PlayerMainInfo& info) override;

    framework::BattleEvent BattleEvent;
    engine::Event<EventType> OnEventStateChanged;

    bool IsEventSupported(EventType type) const { return type == EventType::Battle && settings.battleEventEnabled; }
    ClanEvent* GetEventWithCard();  // null if no event should be shown on a card now
    static bool CheckEventController(const ClanEvent* event, bool enabled, const engine::Template* controller);
    engine::Asset<engine::Template> GetCardTemplateForEvent(const ClanEvent* event) const;

private:
    void EventStateChanged(ClanEvent& event);

    // Held by value and const, so a change to battleEventEnabled in the caller's settings has no
    // effect on an object that is already built.
    const ClanEventsSettings settings;
    const engine::Asset<engine::Template> battleCard;  // the template for the game's orientation
};

}  // namespace framework
