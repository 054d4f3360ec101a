#pragma once

#include "remote/Time.h"
#include "services/LocalService.h"

namespace services {

// Tells the time, signed, so that players can't cheat by changing their device's clock.
class Time : public LocalService {
public:
    Time();

private:
    remote::ServerTime Tell(const remote::GetTime& ask);
};

}  // namespace services
