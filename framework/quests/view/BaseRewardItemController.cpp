#include "framework/quests/view/BaseRewardItemController.h"

#include "engine/canvas/Text.h"
#include "engine/language/Format.h"
#include "engine/objects/Pick.h"
#include "framework/quests/QuestConfig.h"

namespace framework {

void BaseRewardItemController::Describe(engine::Archive& archive) { archive.Needs("Amount", counter); }

void BaseRewardItemController::SetData(const QuestRewardConfig& reward) {
    counter->text = engine::Format("{0}", {reward.amount});
}

}  // namespace framework
