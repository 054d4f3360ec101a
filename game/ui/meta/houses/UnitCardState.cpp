#include "game/ui/meta/houses/UnitCardState.h"

#include "engine/translations/TextTable.h"
#include "game/common/P.h"
#include "game/data/InfoUnit.h"
#include "game/data/InfoUpgrade.h"
#include "game/flow/MetaMoneyController.h"
#include "game/flow/QuestsManager.h"
#include "game/flow/Saves.h"
#include "game/flow/UnitsCards.h"
#include "game/units/UpgradeWorker.h"

namespace game {

namespace {

std::string LookedKey(const InfoUnit& unit) { return "new_icon_" + std::to_string(unit.idObject); }

int Number(const InfoUnit& unit, UpgradableParam param) {
    return P::Get().MenuUpgradeWorker->GetPropertyDataByName(unit.idObject, param).GetValueInt();
}

}  // namespace

bool UnitCardState::IsOpen() const { return unit.IsFirstLevelUpgrade(); }

bool UnitCardState::IsNew() const {
    return IsOpen() && !unit.isOpenByDefault && !Saves::Get().GetBoolean(LookedKey(unit));
}

void UnitCardState::Look() const {
    if (IsNew())
        Saves::Get().PutBoolean(LookedKey(unit), true);
}

int UnitCardState::Level() const {
    const InfoUpgrade* upgrade = unit.GetUpgrade();
    return upgrade ? P::Get().MenuUpgradeWorker->GetStateUpgrade(*upgrade).level + 1 : 1;
}

const UpgradeLevel* UnitCardState::Next() const {
    const InfoUpgrade* upgrade = unit.GetUpgrade();
    return upgrade ? P::Get().MenuUpgradeWorker->TryGetNextUpgrade(*upgrade) : nullptr;
}

int UnitCardState::Held() const { return UnitsCards::GetUnitCard(unit.idObject); }

int UnitCardState::Needed() const {
    if (!IsOpen())
        return Number(unit, UpgradableParam::ShardsToOpen);
    const UpgradeLevel* next = Next();
    return next ? static_cast<int>(next->priceUpgradeCard) : 0;
}

Purchase UnitCardState::NextStep() const {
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
                }};
    return {{{gold, next->priceUpgrade}}, refusal, [&unit = unit, cards] {
                UnitsCards::RemoveCard(unit.idObject, cards);
                QuestsManager::Get().AddProgress(QuestType::getUpgradeUnit);
                P::Get().MenuUpgradeWorker->AcceptUpgrade(
                    *unit.GetUpgrade(), [](std::int64_t, std::int64_t) { return true; }, nullptr, false);
            }};
}

const char* UnitCardState::Perk(bool isAttack) const {
    switch (unit.typeSelectedIcon) {
        case TypeSelectedIcon::SquadFight:
            return isAttack ? "attack_melee" : "hp_melee";
        case TypeSelectedIcon::SquadArrow:
            return isAttack ? "attack_archer" : "hp_archer";
        case TypeSelectedIcon::SquadWizard:
            return isAttack ? "attack_wizard" : "hp_wizard";
        case TypeSelectedIcon::None:
            return nullptr;
    }
    return nullptr;
}

}  // namespace game
