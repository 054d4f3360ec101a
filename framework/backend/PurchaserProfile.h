#pragma once

#include <string>
#include <vector>

namespace engine {
class Archive;
}

namespace framework {

// How much a player spends.
enum class PurchaserType { NEWBIE = 1, MEANIE, POORGUY, MINNOW, DOLPHIN, WHALE };

// One line of the table by which the makers tell them apart.
class PurchaserData {
public:
    void Describe(engine::Archive& archive);

    PurchaserType type = PurchaserType::NEWBIE;
    std::string name;
    float minPurchaseSum = 0;  // his largest purchase, in US dollars
    int minDays = 0;           // since he began to play
};

// zelk_defaults.json
struct PurchaserTable {
    void Describe(engine::Archive& archive);
    void Check() const;

    std::vector<PurchaserData> purchasers;
    float storeTax = 0;  // what a price is multiplied with to give what the makers get
};

// What the player has spent, and what that makes of him.
class PurchaserProfile {
public:
    void Describe(engine::Archive& state);

    void AddPurchase(double dollars);
    PurchaserType GetPurchaserType() const;  // the last line that fits him

    PurchaserTable table;

private:
    double maxPurchasedPrice = 0;
};

}  // namespace framework
