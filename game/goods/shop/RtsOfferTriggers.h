#pragma once

#include <cstdint>

#include "framework/store/offers/OfferTrigger.h"
#include "framework/store/offers/OfferTriggerEvent.h"

namespace game {

class BattlesCountTriggerEvent : public framework::OfferTriggerEvent {
public:
    explicit BattlesCountTriggerEvent(std::int64_t count) : Count(count) {}

    const std::int64_t Count;  // number of arena battles, including the one that has just ended
};

class LocationPassedTriggerEvent : public framework::OfferTriggerEvent {
public:
    explicit LocationPassedTriggerEvent(std::int64_t locationNumber) : LocationNumber(locationNumber) {}

    const std::int64_t LocationNumber;  // id of the castle of the battle that was just won
};

class TimeAfterTutorialTriggerEvent : public framework::OfferTriggerEvent {
public:
    explicit TimeAfterTutorialTriggerEvent(std::int64_t seconds) : TimeAfterTutorial(seconds) {}

    const std::int64_t TimeAfterTutorial;
};

// Starts the offer after the arena battle with this number, not after later ones.
class BattleCountTrigger : public framework::OfferTrigger {
public:
    explicit BattleCountTrigger(int count) : OfferTrigger(framework::OfferTriggerType::Custom), TriggerCount(count) {}

    bool TriggersOnEvent(const framework::OfferTriggerEvent& triggerEvent) const override;

    const int TriggerCount;
};

class LocationPassedTrigger : public framework::OfferTrigger {
public:
    explicit LocationPassedTrigger(std::int64_t locationNumber)
        : OfferTrigger(framework::OfferTriggerType::Custom), LocationNumber(locationNumber) {}

    bool TriggersOnEvent(const framework::OfferTriggerEvent& triggerEvent) const override;

    const std::int64_t LocationNumber;
};

class TimeAfterTutorialTrigger : public framework::OfferTrigger {
public:
    explicit TimeAfterTutorialTrigger(std::int64_t seconds)
        : OfferTrigger(framework::OfferTriggerType::Custom), TimeAfterTutorial(seconds) {}

    bool TriggersOnEvent(const framework::OfferTriggerEvent& triggerEvent) const override;

    const std::int64_t TimeAfterTutorial;
};

}  // namespace game
