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
    BattlePassInstance* pass = nullptr;
    int Level = 0;  // from 1
};

// One stage: what it brings to everybody, what to those who have bought the pass, and its number between the two. The
// one that the player is on can be skipped.
class StageItemController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void Show(const StageItemData& data);

private:
    engine::Ref<StageElementController> freeElementController, paidElementController;
    engine::Ref<StageLevelController> levelViewController;
    engine::Ref<engine::Button> skipChangeButton;
    StageItemData data;
};

}  // namespace framework
