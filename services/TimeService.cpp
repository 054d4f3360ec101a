#include "services/TimeService.h"

#include <nlohmann/json.hpp>

namespace services {

TimeService::TimeService() : LocalService("time", engine::KeyOrder::TextRandSecret) {
    Command("api/gettime", [this](const WebCall& call) {
        const std::string time = std::to_string(Now());
        const std::string key = RequestKey(engine::KeyOrder::TextRandSecret, time, call["rand_key"], Secret(call));
        return engine::Json{{"time", time}, {"out_key", key}};
    });
}

}  // namespace services
