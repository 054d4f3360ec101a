#pragma once

#include "services/LocalService.h"

namespace services {

// Tells the time that no player can set, and signs it.
class TimeService : public LocalService {
public:
    TimeService();
    void Describe(engine::Archive& archive) override {}
};

}  // namespace services
