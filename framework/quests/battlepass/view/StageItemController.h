#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {
class BattlePassInstance;
class StageElementController;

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
    void ShowLevel();

    engine::Ref<StageElementController> freeElementController, paidElementController;
    engine::Ref<engine::Button> skipChangeButton;
    engine::Ref<engine::Object> defaultView, unlockedView, markObject;
    engine::Ref<engine::Text> levelNumber;
    engine::Color defaultTextColor{0.788f, 0.745f, 0.918f, 1}, unlockedTextColor;
    StageItemData data;
};

}  // namespace framework
