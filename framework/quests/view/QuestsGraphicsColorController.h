#pragma once

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "framework/quests/Quest.h"

namespace engine {
class Graphic;
}

namespace framework {

// Sets the colour of one part of a quest's row.
class QuestsGraphicsColorController {
public:
    void Describe(engine::Archive& archive);

    engine::Ref<engine::Graphic> graphic;
    engine::Color defaultHeaderColor, canTakeHeaderColor, takenHeaderColor, mostValuableColor;

    void SetState(QuestRewardStatus status, bool mostValuable);
};

}  // namespace framework
