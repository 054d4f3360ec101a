#pragma once

#include <cstdint>
#include <memory>

#include "foundation/Protected.h"
#include "framework/quests/QuestConfig.h"

namespace framework {

enum class QuestRewardStatus { NotEnoughProgress, CanTake, Taken };

class Quest {
public:
    static constexpr const char* recordKey = "record";

    explicit Quest(const QuestConfig& config) : config(config) {}

    const QuestConfig& Config() const { return config; }
    const std::string& Id() const { return config.id; }
    double ProgressValue() const { return config.progressCount + static_cast<double>(counted.Value()); }
    double MaxProgressValue() const { return config.maxProgressValue; }
    double ProgressCount() const { return config.progressOverride != 0 ? config.progressOverride : MaxProgressValue(); }
    double Share() const;  // the progress as a share; 1 or more: complete
    bool CanShowProgress() const { return MaxProgressValue() > 1; }
    framework::QuestRewardStatus QuestRewardStatus() const;

    std::int64_t Counted() const { return counted; }  // the progress since the quest started
    void UpdateProgress(std::int64_t progress) { counted += progress; }
    void SetRewardTaken() { rewardTaken = true; }

    // Saves the quest's configuration, too. To read a quest, first create it with its configuration.
    void Describe(engine::Archive& state);

private:
    const QuestConfig config;
    foundation::PLong counted;
    bool rewardTaken = false;
};
using QuestPtr = std::shared_ptr<Quest>;  // shared, because screens may still show a quest that has ended

}  // namespace framework
