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

// How the button looks after the result was shown.
enum class OnStoppedBehaviour { Hide, ShowIndicator, Reset };

// Animates a button that waits for something: a turning wheel replaces its words, and then the result replaces the
// wheel. If the object is deactivated meanwhile, the button is reset and no callback is called.
class LoaderAnimation : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override { ResetState(); }
    void OnDisable() override { ResetState(); }

    engine::Ref<engine::CanvasGroup> content;  // the button's words and icon
    engine::Ref<engine::Button> button;
    engine::Ref<engine::Image> loadingIndicator;  // the turning wheel

    bool LoadingStarted = false;

    void StartLoadingAnimation(foundation::Block<> onShown);  // does nothing if it is already running

    // The three SetAlpha functions do nothing for null.
    static void SetAlpha(engine::CanvasGroup* group, float alpha);
    static void SetAlpha(engine::Button* button, float alpha);  // changes the button's picture
    static void SetAlpha(engine::Image* image, float alpha);

protected:
    // Ends the animation; does nothing unless it is running and not ending yet. `result`: the mark to show; null: the
    // words return.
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
