#pragma once

#include <map>
#include <string>

namespace framework {

enum class LifetimeCommandType { None, View, Close, Purchase, Expire, Stop };

// What shall become of an offer that runs.
class LifetimeCommand {
public:
    LifetimeCommandType CommandType = LifetimeCommandType::None;
    std::map<std::string, std::string> Data = {};  // told to the makers with it
};

}  // namespace framework
