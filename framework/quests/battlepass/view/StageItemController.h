/*
 * Declares the view of one stage, which Show fills from a StageItemData.
 */
#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
}

namespace framework {
class BattlePassInstance;
class StageElementController;
class StageLevelController;

struct StageItemData {
    // Not owned. Show dereferences it unchecked, so it must be set by then.
    BattlePassInstance* pass = nullptr;
    int Level = 0;  // counted from 1
};

class StageItemController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void Show(const StageItemData& data);

private:
    engine::Ref<StageElementController> freeElementController, paidElementController;
    engine::Ref<StageLevelController> levelViewController;
    engine::Ref<engine::Button> skipChangeButton;
    // A copy of the data shown last, kept for the click on skipChangeButton.
    StageItemData data;
};

}  // namespace framework
