#pragma once

namespace framework {
class OfferTriggerEvent;

enum class OfferTriggerType {  // a game numbers its own kinds from Custom on
    Seasonal = 1,
    OfflineTime = 2,
    TotalTime = 3,
    Composite = 10,
    Custom = 11,
};
constexpr bool IsCustom(OfferTriggerType type) { return type >= OfferTriggerType::Custom; }

class OfferTrigger {
public:
    explicit OfferTrigger(OfferTriggerType type) : TriggerType(type) {}
    virtual ~OfferTrigger() = default;

    virtual bool TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const = 0;

    const OfferTriggerType TriggerType;
};

}  // namespace framework
