#pragma once

#include "engine/base/Ease.h"
#include "engine/objects/Component.h"
#include "foundation/Block.h"

namespace engine {
class Button;
class CanvasGroup;
class Graphic;
class Image;
}  // namespace engine

namespace framework {

// What the button looks like after the result was shown.
enum class OnStoppedBehaviour { Hide, ShowIndicator, Reset };

// A button that waits: its words give way to a turning wheel, and that to the result.
// Switched off in the midst of it, the button is as it was at first, and nobody is called back.
class LoaderAnimation : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override { ResetState(); }
    void OnDisable() override { ResetState(); }

    engine::Ref<engine::CanvasGroup> content;  // the button's words and icon
    engine::Ref<engine::Button> button;
    engine::Ref<engine::Image> loadingIndicator;  // the wheel

    bool LoadingStarted = false;

    void StartLoadingAnimation(foundation::Block<> onShown);  // nothing while it waits already

    static void SetAlpha(engine::CanvasGroup* group, float alpha);  // none of them: nothing
    static void SetAlpha(engine::Button* button, float alpha);      // of its picture
    static void SetAlpha(engine::Image* image, float alpha);

protected:
    // Nothing unless it waits, and is not about to stop. `result`: the mark to show; none: the words come back.
    void Stop(float pauseTime, engine::Ref<engine::Image> result, OnStoppedBehaviour behaviour,
              foundation::Block<> onStopped);
    virtual std::vector<engine::Ref<engine::Image>> Results() const = 0;

private:
    engine::Task<> ShowWheel(foundation::Block<> onShown);
    engine::Task<> Spin();
    engine::Task<> ShowResult(float pauseTime, engine::Ref<engine::Image> result, OnStoppedBehaviour behaviour,
                              foundation::Block<> onStopped);
    void ResetState();
    engine::Graphic* Face() const;  // the button's own picture

    bool loadingStopping = false, shown = false;
};

}  // namespace framework
