#pragma once

#include "remote/Time.h"
#include "services/LocalService.h"

namespace services {

// Tells the time that no player can set, and signs it.
class Time : public LocalService {
public:
    Time();

private:
    remote::ServerTime Tell(const remote::GetTime& ask);
};

}  // namespace services
