#pragma once

#include "engine/base/Event.h"

namespace framework {
class ChronometerTick;
class OfferLifetimeEvent;
class OfferTriggerEvent;

// Tells offers the time once a second and, when the game starts or comes back, how long it was away. Running offers are
// told first, so that an offer that ends can start again at once.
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
