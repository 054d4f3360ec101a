#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
class Image;
class Skeleton;
class Text;
}  // namespace engine

namespace game {

// One place for a chest in the menu. A tap takes the chest's rewards, starts opening it, or offers to speed up the
// chest that is opening.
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

    // True: it is part of the warning before a battle, which has its own buttons to speed up a chest.
    bool IsFromAlert = false;
    int place = 0;
    std::int64_t idOfShownChest = 0;
    engine::Ref<engine::Object> normState, getBtn, glow, timer, plusIcon, emptyTitle, stateClose, speedUpButton;
    engine::Ref<engine::Image> fillImage;
    engine::Ref<engine::Button> helpIcon;
    engine::Ref<engine::Text> timerText;
    engine::Ref<engine::Skeleton> skeletonGraphic;
};

}  // namespace game
