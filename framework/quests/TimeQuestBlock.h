#pragma once

#include "framework/quests/BaseQuestBlock.h"

namespace framework {

// Some quests, drawn by lot for a time. Then others take their place. Until then they keep their numbers, and their
// time.
class TimeQuestBlock : public BaseQuestBlock {
public:
    bool ActivateNewQuests() override;

    std::int64_t TimeDuration() const { return config.timeDuration; }  // seconds
    std::int64_t StartTime() const { return startTime; }               // by the clock's total time
    void SetStartTime(std::int64_t time) { startTime = time; }

protected:
    void DescribeOwn(engine::Archive& state) override;
    bool KeepsNumbers() const override { return true; }

private:
    std::int64_t startTime = 0;
};

}  // namespace framework
