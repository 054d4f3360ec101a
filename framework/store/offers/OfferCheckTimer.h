#pragma once

#include "engine/base/Event.h"

namespace framework {
class ChronometerTick;
class OfferLifetimeEvent;
class OfferTriggerEvent;

// Tells offers how time passes, also the time for which the game was closed. Of one moment those that run hear first:
// what ends then makes room for what begins.
class OfferCheckTimer {
public:
    engine::Event<const OfferLifetimeEvent&> RaisedLifetimeEvent;
    engine::Event<const OfferTriggerEvent&> RaisedTriggerEvent;

    void StartTimer();

private:
    void OnTick(const ChronometerTick& tick);

    engine::Subscription ticks;
};

}  // namespace framework
