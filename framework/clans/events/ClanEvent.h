#pragma once

#include "engine/base/Event.h"
#include "engine/base/Referable.h"

namespace framework {

enum class EventType { Undefined, Battle };

class ClanEvent : public engine::Referable {
public:
    virtual ~ClanEvent() = default;

    // OnInvalidate: the event's data is out of date
    engine::Event<ClanEvent&> OnEventStateChanged, OnInvalidate;

    bool IsExecuted = false;  // true from the call of ExecuteEvent until the event's end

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
