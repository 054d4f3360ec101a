/*
 * Keeps the castle's level, an index into the configured list of ages, and answers what that age
 * allows. The level rises by two routes, a paid upgrade with a cool-down and a gift of several
 * ages, and both end in Rise.
 */
#include "game/players/CastleAges.h"

#include <cstddef>

#include "engine/core/Waits.h"
#include "game/common/GameMessages.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/players/PlayerController.h"
#include "game/quests/QuestsManager.h"
#include "game/units/UpgradeWorker.h"

namespace game {

const CastleAgesModel* CastleAges::TryGetCastleUpgrade(int level) const {
    const std::vector<CastleAgesModel>& ages = P::Get().config->Collections.CastleAgesModel;
    // With three ages, levels 0 to 2 give an age, while -1 and 3 give null.
    return level >= 0 && static_cast<std::size_t>(level) < ages.size() ? &ages[level] : nullptr;
}

const CastleAgesModel& CastleAges::CurrentAge() const {
    return P::Get().config->Collections.CastleAgesModel.at(castleLevel);
}

bool CastleAges::UpgradeCastle(const ConditionMoney& condition, const DecrementMoney& decrement) {
    const CastleAgesModel* next = TryGetNextCastleUpgrade();
    // An upgrade under way blocks another, so the player can't pay twice for the same age.
    if (!next || isUpgrading || !condition(next->PriceUpgrade, 0))
        return false;
    if (decrement)
        decrement(next->PriceUpgrade, 0);
    // The price comes from the next age, but the waiting time from the current one.
    player.Start(CompleteUpgradeCastle(static_cast<float>(CurrentAge().CoolDown)));
    return true;
}

engine::Task<> CastleAges::CompleteUpgradeCastle(float wait) {
    isUpgrading = true;
    co_await engine::Seconds(wait);
    isUpgrading = false;
    Rise();
    // Raised after Rise, so listeners already see the new age.
    player.onUpgradeCastle.Raise();
    if (player.IsLocal())
        QuestsManager::Get().AddProgress(QuestType::getBattleAnyUpgrade);
}

engine::Task<> CastleAges::UpgradeCastleToAge(int age) {
    // The argument is a number of steps, not a target: 2 at level 1 leads to level 3. Until each
    // step is done, "given" counts it as still to come.
    given += age;
    for (; age > 0; --age) {
        co_await engine::Seconds(0.1f);
        --given;
        Rise();
    }
}

void CastleAges::Rise() {
    // At the top the level stays, but the message below goes out all the same.
    if (!IsMaxUpgradeCastle())
        ++castleLevel;
    Publish(EmptyMsg(MessageID::UpdateCastleButtonView));
}

int CastleAges::GetMaxCountWorkers() const { return static_cast<int>(CurrentAge().CountWorkers); }

bool CastleAges::CheckLockUpgradeByCastle(const InfoUpgrade& upgrade) const {
    return player.UpgradeWorker()->CheckLockUpgradeInAge(upgrade, CurrentAge());
}

bool CastleAges::IsLockedIdUnitByCastle(const ModelMapObject& model) const {
    return player.UpgradeWorker()->CheckLockUnitOrBuildInAge(model, CurrentAge());
}

}  // namespace game
