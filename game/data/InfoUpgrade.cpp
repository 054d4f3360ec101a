#include "game/data/InfoUpgrade.h"

namespace game {

namespace {

// A table of ten steps then tells its growth once.
class Steps {
public:
    void Describe(engine::Archive& archive) {
        const std::size_t count = archive.Items(list.size());
        if (count == engine::Archive::kept)
            return;
        if (archive.Reading())
            list.assign(count, {});
        std::string key;
        for (std::size_t i = 0; i < count; ++i) {
            if (archive.Reading() && i > 0)
                list[i] = list[i - 1];
            archive.Item(i, key);
            archive.Any(list[i]);
            archive.Leave();
        }
    }

    std::vector<UpgradeLevel>& list;
};

}  // namespace

void InfoUpgrade::Describe(engine::Archive& archive) {
    ModelMapObject::Describe(archive);
    archive("descUpgradeText", descUpgradeText)("coolDown", coolDown)("isUpgradeByOneProperty", isUpgradeByOneProperty)(
        "fastUpgrade", fastUpgrade)("upgradeInMenu", upgradeInMenu)("startPrice", startPrice)("addPrice", addPrice)(
        "unitsUpgradeRef", unitsUpgradeRef);
    Steps steps{upgradeParam};
    archive("upgradeParam", steps);
}

}  // namespace game
