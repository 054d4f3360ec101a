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

// A block of text that opens to its full height, and closes to the least height of its place.
class SimpleContentRolldown : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    bool Opened() const { return opened; }
    void ToggleRoll(bool force);  // force: at once, in place of a moment later
    void ForceToggleRoll();

    engine::Event<bool> OnRollEnds;  // is it open now?

private:
    engine::Task<> Toggle();
    float Target() const;  // the share of the full height that it is to have
    void Show(float share);

    engine::Ref<engine::UiRect> contentRect;
    engine::Ref<engine::LayoutItem> contentRootLayoutElement;
    engine::Ref<engine::CanvasGroup> contentCanvasGroup;
    engine::TaskHandle toggling;
    bool opened = false;
};

}  // namespace framework
