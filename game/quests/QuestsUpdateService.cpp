#include "game/quests/QuestsUpdateService.h"

#include <algorithm>

#include "engine/base/Enums.h"
#include "engine/base/Text.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/quests/QuestsFeature.h"
#include "game/battle/MoneyController.h"
#include "game/common/P.h"
#include "game/goods/MetaMoneyController.h"
#include "game/progress/Lessons.h"
#include "game/progress/Saves.h"

namespace game {

using foundation::BigInteger;
using framework::Quest;
using framework::QuestPtr;

QuestsUpdateService::QuestsUpdateService(framework::QuestsFeature& quests) : quests(quests) {}

void QuestsUpdateService::InitSubscription() {
    quests.OnChestRewardTaken.Connect(this, &QuestsUpdateService::QuestChestTaken);
    const auto count = [this](Currency& money, QuestType type) {
        money.addCurrency.Connect(this, [this, type](const BigInteger& amount) {
            if (Lessons::Get().AreOver())
                Raise(type, amount.ToLong());
        });
    };
    count(MetaMoneyController::Get(), QuestType::getGold);
    count(MoneyController::Get(), QuestType::getBattleIron);
    if (auto* arena = P::Get().Arena())
        arena->ArenaSynchronized.Connect(this, &QuestsUpdateService::OnLeagueChanged);
    OnLeagueChanged();
}

void QuestsUpdateService::AddProgress(QuestType type, const std::vector<int>& objs) {
    const QuestRule* rule = QuestRule::Of(type);
    switch (rule ? rule->counts : QuestRule::Counts::Nothing) {
        case QuestRule::Counts::Deeds:
            return Raise(type, 1);
        case QuestRule::Counts::Amount:
            return Raise(type, objs.at(0));
        case QuestRule::Counts::OfTarget:
            for (const QuestPtr& quest : GetActiveQuestsOfType(type))
                if (quest->Config().targetId == objs.at(0))
                    quests.UpdateQuest(quest->Id(), objs.size() > 1 ? objs[1] : 1);
            return;
        case QuestRule::Counts::Kinds:
            for (const QuestPtr& quest : GetActiveQuestsOfType(type))
                CountKind(*quest, objs.at(0));
            return;
        case QuestRule::Counts::ByItself:
        case QuestRule::Counts::Nothing:
            return;
    }
}

// A quest without progress starts with an empty list, even if an earlier quest with the same id has left one.
void QuestsUpdateService::CountKind(const Quest& quest, int unitId) {
    const std::string key = quest.Id() + "_unit_ids";
    std::vector<int> seen = quest.Counted() > 0 ? Saves::Get().GetArray(key) : std::vector<int>();
    if (std::ranges::count(seen, unitId) > 0)
        return;
    seen.push_back(unitId);
    if (static_cast<int>(seen.size()) >= quest.Config().askedValue)
        seen.clear();
    Saves::Get().PutArray(key, seen);
    quests.UpdateQuest(quest.Id(), 1);
}

void QuestsUpdateService::OnLeagueChanged() {
    constexpr const char* highest = "max_getting_league";
    const int before = Saves::Get().GetInt(highest), league = framework::PVPArenaFeature::ReachedLeague();
    if (league <= before)
        return;
    Saves::Get().PutInt(highest, league);
    Raise(QuestType::getLeague, league - before);
}

void QuestsUpdateService::QuestChestTaken(const std::string& blockId) {
    if (blockId == "daily_pack")
        Raise(QuestType::openDailyQuestChest, 1);
    else if (blockId == "week_pack")
        Raise(QuestType::openWeeklyQuestChest, 1);
}

void QuestsUpdateService::Raise(QuestType type, std::int64_t count) {
    for (const QuestPtr& quest : GetActiveQuestsOfType(type))
        quests.UpdateQuest(quest->Id(), count);
}

std::vector<QuestPtr> QuestsUpdateService::GetActiveQuestsOfType(QuestType type) const {
    const std::string name = engine::NameOf(type);  // data may write it in any letter case
    std::vector<QuestPtr> found;
    for (const auto& block : quests.QuestsBlocks())
        for (const QuestPtr& quest : block->ActiveQuests())
            if (engine::SameLetters(quest->Config().questType, name))
                found.push_back(quest);
    return found;
}

}  // namespace game
