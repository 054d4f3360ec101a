#include "framework/quests/view/BaseQuestChestController.h"

#include "engine/canvas/Graphic.h"
#include "engine/objects/Object.h"

namespace framework {

void BaseQuestChestController::SetData(const std::string& chestType, bool locked) const {
    for (engine::Object* picture : Owner()->Children()) {
        picture->SetActive(picture->name == chestType);
        if (auto* graphic = picture->Get<engine::Graphic>())
            graphic->greyed = locked;
    }
}

}  // namespace framework
