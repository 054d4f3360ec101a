#pragma once

#include "engine/base/Event.h"

namespace framework {

// Stores the chosen option of a list. Derived classes can store it elsewhere, for example with a service.
class BaseCheckHandler {
public:
    virtual ~BaseCheckHandler() = default;

    virtual int Status() const { return status; }
    virtual void SetStatus(int next) {
        status = next;
        OnStatusUpdated.Raise(next);
    }
    virtual bool CheckOption(int id) const { return false; }

    engine::Event<int> OnStatusUpdated;

private:
    int status = 0;
};

}  // namespace framework
