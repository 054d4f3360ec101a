/*
 * Decides whether an event starts an offer. The three time triggers each cast the event to the one
 * kind they understand and answer false for other kinds, while the composite passes the same event
 * on to its inner triggers. No state is kept between calls.
 */
#include "framework/store/offers/TimeOfferTriggers.h"

#include <algorithm>
#include <utility>

#include "framework/store/offers/OfferTriggerEvent.h"

namespace framework {

bool SeasonalOfferTrigger::TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const {
    const auto* tick = dynamic_cast<const TickTriggerEvent*>(&triggerEvent);
    return tick && InTimeInterval(tick->CurrentTime);
}

bool OfflineTimeOfferTrigger::TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const {
    const auto* back = dynamic_cast<const OfflineTimeTriggerEvent*>(&triggerEvent);
    return back && back->OfflineTime >= OfflineThreshold;
}

bool TotalTimeOfferTrigger::TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const {
    const auto* tick = dynamic_cast<const TickTriggerEvent*>(&triggerEvent);
    return tick && tick->TotalTime >= TimeThreshold;
}

CompositeOfferTrigger::CompositeOfferTrigger(std::vector<std::unique_ptr<OfferTrigger>> innerTriggers)
    : OfferTrigger(OfferTriggerType::Composite), InnerTriggers(std::move(innerTriggers)) {}

bool CompositeOfferTrigger::TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const {
    // An empty list never triggers; all_of alone would return true for it.
    return !InnerTriggers.empty() && std::all_of(InnerTriggers.begin(), InnerTriggers.end(), [&](const auto& inner) {
        return inner->TriggersOnEvent(triggerEvent);
    });
}

}  // namespace framework
