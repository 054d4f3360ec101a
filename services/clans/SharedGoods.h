#pragma once

#include <cstdint>
#include <map>

namespace services {
class LocalService;

// What the members of a clan can ask each other for, and how much at once: as the game's own content says.
class SharedGoods {
public:
    explicit SharedGoods(const LocalService& clans) : clans(clans) {}

    double MostOf(std::int64_t resourceId);  // 0: nobody shares that

private:
    const LocalService& clans;
    std::map<std::int64_t, double> most;  // read when somebody asks
};

}  // namespace services
