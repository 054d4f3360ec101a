#include "services/TimeService.h"

namespace services {

TimeService::TimeService() : LocalService(remote::time) { Answers(&TimeService::Tell); }

remote::ServerTime TimeService::Tell(const remote::GetTime& ask) {
    const std::string time = std::to_string(Now());
    return {time, RequestKey(remote::time.order, time, ask.salt, Secret())};
}

}  // namespace services
