/*
 * Carries the decision on what happens to a running offer, with the event data for its report.
 */
#pragma once

#include <map>
#include <string>

namespace framework {

enum class LifetimeCommandType { None, View, Close, Purchase, Expire, Stop };

class LifetimeCommand {
public:
    LifetimeCommandType CommandType = LifetimeCommandType::None;
    std::map<std::string, std::string> Data = {};
};

}  // namespace framework
