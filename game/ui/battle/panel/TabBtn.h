#pragma once

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"

namespace engine {
class ScrollView;
struct Sprite;
}  // namespace engine

namespace game {
class IGameMessage;

// A tab above a scrolling list: a press leads to its part, and it shines while that part is shown.
class TabBtn : public engine::Component, public engine::PressHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnPress(engine::PointerEvent& event) override { Select(); }

    void Select();  // unless it is locked
    void SnapTo() const;
    void MoveScrollToNormalPositionY(float y) const;  // 1: the top
    void SetLock(bool isLocked);
    bool IsBlock() const { return isBlock; }

    engine::Vec2 PositionContent;  // of the list's content, for this tab

private:
    void SetSelectedByScrollValue();
    void OnDeselectAll(const IGameMessage& message);

    engine::Asset<engine::Sprite> selectSprite, normSprite;
    engine::Ref<engine::ScrollView> scrollView;
    engine::Ref<engine::Object> lockIcon;
    bool isBlock = false;
};

}  // namespace game
