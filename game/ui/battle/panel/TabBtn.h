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

// A tab above a list that scrolls. A press scrolls the list to the tab's part. The tab whose part the list has reached
// last is highlighted.
class TabBtn : public engine::Component, public engine::PressHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnPress(engine::PointerEvent& event) override { Select(); }

    void Select();
    void SnapTo() const;
    void MoveScrollToNormalPositionY(float y) const;  // scrolls to a share of the list's height; 1: the top
    void SetLock(bool isLocked);
    bool IsBlock() const { return isBlock; }

    engine::Vec2 PositionContent;  // the position to which a press moves the list's content

private:
    void SetSelectedByScrollValue();
    void OnDeselectAll(const IGameMessage& message);

    engine::Asset<engine::Sprite> selectSprite, normSprite;
    engine::Ref<engine::ScrollView> scrollView;
    engine::Ref<engine::Object> lockIcon;
    bool isBlock = false;
};

}  // namespace game
