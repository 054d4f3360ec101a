#pragma once

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "framework/quests/Quest.h"

namespace engine {
class Graphic;
}

namespace framework {

class QuestsGraphicsColorController {
public:
    void Describe(engine::Archive& archive);

    engine::Ref<engine::Graphic> graphic;
    engine::Color defaultHeaderColor, canTakeHeaderColor, takenHeaderColor, mostValuableColor;

    void SetState(QuestRewardStatus status, bool mostValuable);
};

}  // namespace framework
