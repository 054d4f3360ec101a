#include "services/Time.h"

namespace services {

Time::Time() : LocalService(remote::time) { Answers(&Time::Tell); }

remote::ServerTime Time::Tell(const remote::GetTime& ask) {
    const std::string time = std::to_string(Now());
    return {time, RequestKey(remote::time.order, time, ask.salt, Secret())};
}

}  // namespace services
