#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"

namespace engine {
class ScrollView;
class UiRect;
}  // namespace engine

namespace game {

// An arrow for a castle's screen that scrolls. It is shown while the gold mine is full, but hidden when the player
// scrolls near the mine. A press scrolls to the mine.
class ToGoldmineArrow : public engine::Component, public engine::PressHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;
    void OnPress(engine::PointerEvent& event) override;

private:
    void Check() const;

    engine::Ref<engine::Object> icon, goldmineObject;
    engine::Ref<engine::ScrollView> scroll;
    engine::Ref<engine::UiRect> contentScroll;
};

}  // namespace game
