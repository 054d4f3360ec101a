#pragma once

#include "engine/base/Event.h"

namespace framework {

// Stores which option of a list the player has chosen. Derived classes can store the choice elsewhere, for example with
// a service.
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
