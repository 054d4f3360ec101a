#pragma once

#include <cstdint>
#include <map>

namespace services {

// What the members of a clan can ask each other for, and how much at once: as the game's own content says.
class SharedGoods {
public:
    double MostOf(std::int64_t resourceId);  // 0: nobody shares that

private:
    void Read();

    std::map<std::int64_t, double> most;  // read when somebody asks
};

}  // namespace services
