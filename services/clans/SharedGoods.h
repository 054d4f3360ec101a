#pragma once

#include <cstdint>
#include <map>

namespace services {
class LocalService;

// The resources that members of a clan can ask each other for.
class SharedGoods {
public:
    explicit SharedGoods(const LocalService& clans) : clans(clans) {}

    double MostOf(std::int64_t resourceId);  // 0 if the resource can't be shared

private:
    const LocalService& clans;
    std::map<std::int64_t, double> most;  // read from the game's data on the first use
};

}  // namespace services
