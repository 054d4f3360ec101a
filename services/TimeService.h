#pragma once

#include "remote/Time.h"
#include "services/LocalService.h"

namespace services {

// Tells the time that no player can set, and signs it.
class TimeService : public LocalService {
public:
    TimeService();

private:
    remote::ServerTime Tell(const remote::GetTime& ask);
};

}  // namespace services
