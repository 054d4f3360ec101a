#pragma once

#include <string>
#include <vector>

namespace engine {
class Archive;
}

namespace framework {

enum class PurchaserType { NEWBIE = 1, MEANIE, POORGUY, MINNOW, DOLPHIN, WHALE };

class PurchaserData {
public:
    void Describe(engine::Archive& archive);

    PurchaserType type = PurchaserType::NEWBIE;
    std::string name;
    float minPurchaseSum = 0;  // the player's largest purchase must be at least this, in US dollars
    int minDays = 0;           // since the first launch
};

// The content of zelk_defaults.json.
struct PurchaserSettings {
    void Describe(engine::Archive& archive);
    void Check() const;

    std::vector<PurchaserData> purchasers;
    float storeTax = 0;  // the makers' share of a price, from 0 to 1; the store keeps the rest
};

class PurchaserProfile {
public:
    void Describe(engine::Archive& state);

    void AddPurchase(double dollars);
    PurchaserType GetPurchaserType() const;  // the type in the last line of the table that fits the player

    PurchaserSettings table;

private:
    double maxPurchasedPrice = 0;
};

}  // namespace framework
