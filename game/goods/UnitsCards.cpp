#include "game/goods/UnitsCards.h"

#include <algorithm>
#include <cstdint>
#include <limits>
#include <string>

#include "engine/data/Log.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/progress/Saves.h"
#include "game/quests/QuestsManager.h"
#include "game/units/UpgradeWorker.h"

namespace game::UnitsCards {

static std::string KeyOf(int unitId) { return "cards_money_" + std::to_string(unitId); }

int GetUnitCard(int unitId) { return Saves::Get().GetInt(KeyOf(unitId)); }

void AddUnitCard(int unitId, int count) {
    const ModelSpawnMapObject* model = MainGameData::Get().FindUnitOrBuildingModelById(unitId);
    if (model && !model->IsFirstLevelUpgrade() &&
        P::Get().MenuUpgradeWorker->GetPropertyDataByName(unitId, UpgradableParam::ShardsToOpen).GetValueInt() == 0)
        model->SetFirstOpen();
    engine::Log(engine::LogLevel::Info,
                "ADD CARDS: id unit->" + std::to_string(unitId) + ", count->" + std::to_string(count));
    Saves::Get().PutBoolean("is_open_unit" + std::to_string(unitId), true);
    // 64 bits, because a wrongly typed gift could otherwise overflow and take cards away.
    const std::int64_t all = std::int64_t{GetUnitCard(unitId)} + count;
    Saves::Get().PutInt(KeyOf(unitId), static_cast<int>(std::min<std::int64_t>(all, std::numeric_limits<int>::max())));
    QuestsManager::Get().AddProgress(QuestType::getUnitCard, {unitId, count});
}

void RemoveCard(int unitId, int count) { Saves::Get().PutInt(KeyOf(unitId), std::max(0, GetUnitCard(unitId) - count)); }

}  // namespace game::UnitsCards
