/*
 * Reads and writes an upgrade and expands the short list of levels in its file into complete
 * levels. The prices are described before upgradeParam, because Steps needs them while it goes
 * through the levels. A level that is read begins as a copy of the one before, then takes the
 * shared prices, then the file's own values.
 */
#include "game/data/units/InfoUpgrade.h"

#include <algorithm>

namespace game {

namespace {

class Steps {
public:
    void Describe(engine::Archive& archive) {
        const std::size_t count = archive.Items(list.size());
        if (count == engine::Archive::kept)
            return;
        // With 3 levels in the file and 5 shared prices, 5 levels are made; the last two repeat
        // level 3 with their own prices.
        if (archive.Reading())
            list.assign(std::max(count, prices.size()), {});
        std::string key;
        for (std::size_t i = 0; i < list.size(); ++i) {
            if (archive.Reading() && i > 0)
                list[i] = list[i - 1];
            if (archive.Reading() && i < prices.size()) {
                list[i].priceUpgrade = prices[i].priceUpgrade;
                list[i].priceUpgradeCard = prices[i].priceUpgradeCard;
            }
            if (i >= count)
                continue;
            archive.Item(i, key);
            archive.Any(list[i]);
            archive.Leave();
        }
    }

    std::vector<UpgradeLevel>& list;
    const std::vector<UpgradeLevel>& prices;
};

}  // namespace

void InfoUpgrade::Describe(engine::Archive& archive) {
    ModelMapObject::Describe(archive);
    archive("descUpgradeText", descUpgradeText)("coolDown", coolDown)("isUpgradeByOneProperty", isUpgradeByOneProperty)(
        "fastUpgrade", fastUpgrade)("upgradeInMenu", upgradeInMenu)("startPrice", startPrice)("addPrice", addPrice)(
        "unitsUpgradeRef", unitsUpgradeRef)("prices", prices);
    static const std::vector<UpgradeLevel> own;
    Steps steps{upgradeParam, prices ? prices->steps : own};
    archive("upgradeParam", steps);
}

}  // namespace game
