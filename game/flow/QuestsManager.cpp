#include "game/flow/QuestsManager.h"

#include "engine/base/Singles.h"
#include "framework/core/QNGC.h"
#include "framework/quests/QuestsFeature.h"

namespace game {

QuestsManager& QuestsManager::Get() { return engine::Singles::Now().Of<QuestsManager>(); }

int QuestsManager::CheckRewardCount() const {
    const auto* quests = framework::QNGC::Feature<framework::QuestsFeature>();
    int count = 0;
    if (quests)
        for (const auto& block : quests->questsBlocks)
            for (const framework::IQuest* quest : block->ActiveQuests())
                count += quest->QuestRewardStatus() == framework::QuestRewardStatus::CanTake;
    return count;
}

}  // namespace game
