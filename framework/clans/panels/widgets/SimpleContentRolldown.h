#pragma once

#include "engine/base/Event.h"
#include "engine/core/TaskList.h"
#include "engine/objects/Component.h"

namespace engine {
class CanvasGroup;
class LayoutItem;
class UiRect;
}  // namespace engine

namespace framework {

// A block of text that opens to its full height. When closed, it is as high as the minHeight of
// contentRootLayoutElement.
class SimpleContentRolldown : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    bool Opened() const { return opened; }
    void ToggleRoll(bool force);  // force: at once, without an animation
    void ForceToggleRoll();

    engine::Event<bool> OnRollEnds;  // true: the block is open now; false: it is closed

private:
    engine::Task<> Toggle();
    float Target() const;
    void Show(float share);

    engine::Ref<engine::UiRect> contentRect;
    engine::Ref<engine::LayoutItem> contentRootLayoutElement;
    engine::Ref<engine::CanvasGroup> contentCanvasGroup;
    engine::TaskHandle toggling;
    bool opened = false;
};

}  // namespace framework
