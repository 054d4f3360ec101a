#pragma once

#include "engine/base/Event.h"
#include "engine/base/Referable.h"

namespace framework {

enum class EventType { Undefined, Battle };

// What happens to a clan at certain times.
class ClanEvent : public engine::Referable {
public:
    virtual ~ClanEvent() = default;

    engine::Event<ClanEvent&> OnEventStateChanged, OnInvalidate;  // its state may have; what it was told is stale

    bool IsExecuted = false;  // its work has begun

    void CheckEventStatus();
    void Invalidate() { OnInvalidate.Raise(*this); }

    virtual framework::EventType EventType() const = 0;
    virtual bool EventInProccess() const = 0;
    virtual void StopEvent();
    virtual void ExecuteEvent() = 0;

protected:
    void InvokeEventStateChanged() { OnEventStateChanged.Raise(*this); }
};

}  // namespace framework
