#include "framework/quests/TimeQuestBlock.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "foundation/DateUtils.h"
#include "foundation/RandomUtils.h"

namespace framework {

bool TimeQuestBlock::ActivateNewQuests() {
    if (questsActivated)
        return true;
    std::vector<const QuestConfig*> left;
    for (const QuestConfig& quest : config.quests)
        if (!IsActive(quest.id))
            left.push_back(&quest);
    const auto active = static_cast<int>(activeQuests.size());
    int missing = std::min(static_cast<int>(config.quests.size()), config.randomQuestCount) - active;
    if (missing < 1)
        return false;
    bool hasNew = false;
    for (; missing > 0 && !left.empty(); --missing) {
        const auto* drawn =
            foundation::RandomUtils::GetRandomItem(left, [](const QuestConfig* quest) { return quest->probability; });
        if (Activate(**drawn)) {
            hasNew = true;
            left.erase(left.begin() + (drawn - left.data()));
        }
    }
    questsActivated = true;
    return hasNew;
}

void TimeQuestBlock::DescribeOwn(engine::Archive& state) {
    BaseQuestBlock::DescribeOwn(state);
    constexpr std::int64_t longest = 366 * foundation::DateUtils::SecondsInDay;
    // The block was created just before it is read, so startTime is the current time.
    const std::int64_t now = startTime;
    state("start_time", startTime);
    if (state.Reading())  // a start time in the future would make the block last longer
        startTime = std::clamp<std::int64_t>(startTime, 0, now);
    std::int64_t endTime = startTime + config.timeDuration;
    state("end_time", endTime);
    // Ignores a wrong end time: an older version of the game may have saved that of an earlier block.
    if (endTime > startTime && endTime - startTime <= longest)
        config.timeDuration = endTime - startTime;
}

}  // namespace framework
