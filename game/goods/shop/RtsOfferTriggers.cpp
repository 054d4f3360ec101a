/*
 * Decides whether an event starts an offer. Each trigger casts the event to the type it waits for
 * and compares one value; events of other types give null and so false.
 */
#include "game/goods/shop/RtsOfferTriggers.h"

namespace game {

using framework::OfferTriggerEvent;

bool BattleCountTrigger::TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const {
    const auto* battles = dynamic_cast<const BattlesCountTriggerEvent*>(&triggerEvent);
    return battles && battles->Count == TriggerCount;
}

bool LocationPassedTrigger::TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const {
    const auto* passed = dynamic_cast<const LocationPassedTriggerEvent*>(&triggerEvent);
    return passed && passed->LocationNumber == LocationNumber;
}

bool TimeAfterTutorialTrigger::TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const {
    const auto* played = dynamic_cast<const TimeAfterTutorialTriggerEvent*>(&triggerEvent);
    // Not an exact comparison, because the time is reported only after battles: a trigger at 3600
    // seconds also fires if the next report says 3725.
    return played && played->TimeAfterTutorial >= TimeAfterTutorial;
}

}  // namespace game
