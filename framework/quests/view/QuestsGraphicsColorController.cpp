#include "framework/quests/view/QuestsGraphicsColorController.h"

#include "engine/canvas/Graphic.h"
#include "engine/objects/Pick.h"

namespace framework {

void QuestsGraphicsColorController::Describe(engine::Archive& archive) {
    archive("graphic", graphic)("defaultHeaderColor", defaultHeaderColor)("canTakeHeaderColor", canTakeHeaderColor);
    archive("takenHeaderColor", takenHeaderColor)("mostValuableColor", mostValuableColor);
}

void QuestsGraphicsColorController::SetState(QuestRewardStatus status, bool mostValuable) {
    if (!graphic)
        return;
    const bool canTake = status == QuestRewardStatus::CanTake, isTaken = status == QuestRewardStatus::Taken;
    graphic->color = mostValuable ? mostValuableColor
                     : canTake    ? canTakeHeaderColor
                     : isTaken    ? takenHeaderColor
                                  : defaultHeaderColor;
}

}  // namespace framework
