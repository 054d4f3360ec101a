#include "game/ui/meta/houses/cards/CardState.h"

#include "engine/translations/TextTable.h"
#include "game/common/P.h"
#include "game/data/units/InfoUnit.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/UnitsCards.h"
#include "game/marketing/AnalyticManager.h"
#include "game/players/DefaultSlotsGenerator.h"
#include "game/progress/Saves.h"
#include "game/quests/QuestsManager.h"
#include "game/units/UpgradeWorker.h"

namespace game {

namespace {

std::string LookedKey(const ModelSpawnMapObject& unit) { return "new_icon_" + std::to_string(unit.idObject); }

int Number(const ModelSpawnMapObject& unit, UpgradableParam param) {
    return P::Get().MenuUpgradeWorker->GetPropertyDataByName(unit.idObject, param).GetValueInt();
}

}  // namespace

bool CardState::IsOpen() const { return unit.IsFirstLevelUpgrade(); }

bool CardState::IsNew() const { return IsOpen() && !unit.isOpenByDefault && !Saves::Get().GetBoolean(LookedKey(unit)); }

void CardState::MarkSeen() const {
    if (IsNew())
        Saves::Get().PutBoolean(LookedKey(unit), true);
}

int CardState::Level() const {
    const InfoUpgrade* upgrade = unit.GetUpgrade();
    return upgrade ? P::Get().MenuUpgradeWorker->GetStateUpgrade(*upgrade).level + 1 : 1;
}

const UpgradeLevel* CardState::Next() const {
    const InfoUpgrade* upgrade = unit.GetUpgrade();
    return upgrade ? P::Get().MenuUpgradeWorker->TryGetNextUpgrade(*upgrade) : nullptr;
}

int CardState::Held() const { return UnitsCards::GetUnitCard(unit.idObject); }

int CardState::Needed() const {
    if (!IsOpen())
        return Number(unit, UpgradableParam::ShardsToOpen);
    const UpgradeLevel* next = Next();
    return next ? static_cast<int>(next->priceUpgradeCard) : 0;
}

Purchase CardState::NextStep() const {
    const UpgradeLevel* next = Next();
    if (IsOpen() && !next)
        return {{}, engine::TextTable::Get().Find("MAX_UPGRADE")};
    const int cards = Needed();
    const bool isShort = Held() < cards || !unit.IsOpenUnit();
    const std::string refusal = isShort ? engine::TextTable::Get().Find("COLLECT_MORE_CARDS") : "";
    MetaMoneyController* gold = &MetaMoneyController::Get();
    if (!IsOpen())
        return {{{gold, Number(unit, UpgradableParam::GoldToOpen)}}, refusal, [&unit = unit, cards] {
                    UnitsCards::RemoveCard(unit.idObject, cards);
                    unit.SetFirstOpen();
                    DefaultSlotsGenerator(unit.categorySpawnObject).AddToDeck(unit.idObject);
                }};
    return {{{gold, next->priceUpgrade}}, refusal, [&unit = unit, cards] {
                UnitsCards::RemoveCard(unit.idObject, cards);
                QuestsManager::Get().AddProgress(QuestType::getUpgradeUnit);
                P::Get().MenuUpgradeWorker->AcceptUpgrade(
                    *unit.GetUpgrade(), [](std::int64_t, std::int64_t) { return true; }, nullptr, false);
                AnalyticManager::Get().SendUpgradeUnitAnalytic(unit, *unit.GetUpgrade());
            }};
}

}  // namespace game
