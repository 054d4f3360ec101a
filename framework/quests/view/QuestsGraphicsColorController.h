#pragma once

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "framework/quests/Quest.h"

namespace engine {
class Graphic;
}

namespace framework {

// A part of a quest's row whose colour tells how far the quest is, and whether it is worth more than the others.
class QuestsGraphicsColorController {
public:
    void Describe(engine::Archive& archive);

    engine::Ref<engine::Graphic> graphic;
    engine::Color defaultHeaderColor, canTakeHeaderColor, takenHeaderColor, mostValuableColor;

    void SetState(QuestRewardStatus status, bool mostValuable);
};

}  // namespace framework
