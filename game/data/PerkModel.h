#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {
class Archive;
}

namespace game {

class PerkLevel {
public:
    void Describe(engine::Archive& archive);

    std::int64_t Level = 0;
    double Percent = 0;  // 0.1: a tenth more
};

class PerkModel {
public:
    void Describe(engine::Archive& archive);

    std::int64_t Id = 0;
    std::string NamePerk;
    std::vector<PerkLevel> PerkLevels;
};

}  // namespace game
