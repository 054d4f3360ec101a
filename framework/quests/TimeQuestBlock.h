#pragma once

#include "framework/quests/BaseQuestBlock.h"

namespace framework {

// Random quests with a time limit. When the time is over, new ones are drawn. Until then, a new configuration changes
// neither the quests nor the block's duration.
class TimeQuestBlock : public BaseQuestBlock {
public:
    bool ActivateNewQuests() override;  // also returns true if the quests were drawn before

    std::int64_t TimeDuration() const { return config.timeDuration; }  // seconds
    std::int64_t StartTime() const { return startTime; }               // in seconds of TimeModule::TotalTime
    void SetStartTime(std::int64_t time) { startTime = time; }

protected:
    void DescribeOwn(engine::Archive& state) override;
    bool KeepsNumbers() const override { return true; }

private:
    std::int64_t startTime = 0;
};

}  // namespace framework
