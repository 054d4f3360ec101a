#pragma once

#include <cstdint>
#include <memory>

#include "foundation/Protected.h"
#include "framework/quests/QuestConfig.h"

namespace framework {

enum class QuestRewardStatus { NotEnoughProgress, CanTake, Taken };

// One task of the player's, and how far he has come.
class Quest {
public:
    static constexpr const char* recordKey = "record";  // of its numbers in a save

    explicit Quest(const QuestConfig& config) : config(config) {}

    const QuestConfig& Config() const { return config; }
    const std::string& Id() const { return config.id; }
    double ProgressValue() const { return config.progressCount + static_cast<double>(counted.Value()); }
    double MaxProgressValue() const { return config.maxProgressValue; }
    double ProgressCount() const { return config.progressOverride != 0 ? config.progressOverride : MaxProgressValue(); }
    double Share() const;  // of the way, 1 and more once it is complete
    bool CanShowProgress() const { return MaxProgressValue() > 1; }
    framework::QuestRewardStatus QuestRewardStatus() const;

    std::int64_t Counted() const { return counted; }  // since it was given to him
    void UpdateProgress(std::int64_t progress) { counted += progress; }
    void SetRewardTaken() { rewardTaken = true; }

    void Describe(engine::Archive& state);  // writes its numbers, too: whoever reads it makes the quest by them

private:
    const QuestConfig config;
    foundation::PLong counted;
    bool rewardTaken = false;
};
using QuestPtr = std::shared_ptr<Quest>;  // screens still show it when it is over

}  // namespace framework
