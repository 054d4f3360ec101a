/*
 * Translates the ticks of the TimeModule into lifetime events and trigger events for offers.
 * StartTimer can raise the first events before it returns, so listeners must be connected before
 * it is called.
 */
#include "framework/store/offers/OfferCheckTimer.h"

#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/save/SaveFeature.h"
#include "framework/save/interfaces/ISaveProvider.h"
#include "framework/store/offers/OfferLifetimeEvent.h"
#include "framework/store/offers/OfferTriggerEvent.h"

namespace framework {

void OfferCheckTimer::StartTimer() {
    ticks = TimeModule::Instance().Ticked.Subscribe([this](const ChronometerTick& tick) { OnTick(tick); });
    const ISaveProvider& save = *QNGC::Feature<SaveFeature>()->SaveManager();
    // A first launch has no earlier session to measure from. Otherwise the time since the last
    // session is sent as an offline tick, in the same way as an absence during the run.
    if (!save.IsFirstLaunch())
        OnTick({static_cast<std::int64_t>(save.TimeBetweenSessions()), TimeModule::ActualTime(),
                TimeModule::TotalTime(), true});
}

void OfferCheckTimer::OnTick(const ChronometerTick& tick) {
    if (tick.OfflineTick) {
        RaisedLifetimeEvent.Raise(OfflineTimeLifetimeEvent(tick.DeltaSeconds, tick.ActualTime, tick.TotalTime));
        RaisedTriggerEvent.Raise(OfflineTimeTriggerEvent(tick.DeltaSeconds, tick.ActualTime, tick.TotalTime));
    } else {
        RaisedLifetimeEvent.Raise(TickLifetimeEvent(tick.ActualTime, tick.TotalTime));
        RaisedTriggerEvent.Raise(TickTriggerEvent(tick.ActualTime, tick.TotalTime));
    }
}

}  // namespace framework
