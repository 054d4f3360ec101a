#pragma once

#include "engine/base/Event.h"

namespace framework {
class ChronometerTick;
class OfferLifetimeEvent;
class OfferTriggerEvent;

// Tells offers that time has passed, also while the game was closed. Running offers get each event first, so that those
// that end make room for those that start.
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
