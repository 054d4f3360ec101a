#pragma once

#include "engine/base/Event.h"

namespace framework {

// What has been chosen from a list: whoever keeps it derives from this.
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
