/*
 * Fills an alert about one upgrade when it starts: icon, name, description and a row of marks that
 * tells which levels the age allows. UpgradeModel and age have to be set before that; without a
 * model the alert stays as it is.
 */
#include "game/ui/meta/houses/AlertUpgradeAvailable.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "framework/uikit/Rows.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/ui/meta/houses/LevelMark.h"

namespace game {

void AlertUpgradeAvailable::Describe(engine::Archive& archive) {
    archive.Needs("Back/Icon", iconUpgrade).Needs("Ribbon/Title", nameUpgrade).Needs("Content/Text", descUpgrade);
    archive.Needs("Levels", marks);
}

void AlertUpgradeAvailable::OnStart() {
    if (!UpgradeModel)
        return;
    iconUpgrade->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(UpgradeModel->icon);
    nameUpgrade->text = UpgradeModel->GetNameFromLocale();
    descUpgrade->text = UpgradeModel->GetDescFromLocale();
    const std::vector<CastleAgesModel>& ages = P::Get().config->Collections.CastleAgesModel;
    // An age beyond the list makes at throw.
    const std::vector<LockUpgrade>& locks = ages.at(age).LockUpgrade;
    const auto lock = std::ranges::find(locks, UpgradeModel->idObject, &LockUpgrade::IdUpgrade);
    std::vector<bool> open(UpgradeModel->upgradeParam.size(), true);
    // An upgrade without a lock keeps all its levels open. With 5 levels and a MaxLevel of 3,
    // three marks are open and two closed; min keeps the start inside the list when MaxLevel is
    // larger.
    if (lock != locks.end())
        std::fill(open.begin() + std::min(lock->MaxLevel, std::ssize(open)), open.end(), false);
    marks->Show<LevelMark>(std::move(open));
}

}  // namespace game
