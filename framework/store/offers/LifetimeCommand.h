#pragma once

#include <map>
#include <string>

namespace framework {

enum class LifetimeCommandType { None, View, Close, Purchase, Expire, Stop };

// What to do with a running offer.
class LifetimeCommand {
public:
    LifetimeCommandType CommandType = LifetimeCommandType::None;
    std::map<std::string, std::string> Data = {};  // added to the event that is sent to the analytics
};

}  // namespace framework
