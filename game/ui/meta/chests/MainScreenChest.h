#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
class Image;
class Skeleton;
class Text;
}  // namespace engine

namespace game {

// One place for a chest in the menu. A tap begins to open it, speeds it up, or takes what is in it.
class MainScreenChest : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;
    void Show(int newPlace) { place = newPlace; }
    int Place() const { return place; }

private:
    void ClickSelect();
    void ShowChest();

    bool IsFromAlert = false;  // that warns before a fight: it has its own ways to open a chest sooner
    int place = 0;
    std::int64_t shown = 0;  // the chest whose figure it has
    engine::Ref<engine::Object> normState, getBtn, glow, timer, plusIcon, emptyTitle, stateClose, speedUpButton;
    engine::Ref<engine::Image> fillImage;
    engine::Ref<engine::Button> helpIcon;
    engine::Ref<engine::Text> timerText;
    engine::Ref<engine::Skeleton> skeletonGraphic;
};

}  // namespace game
