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

enum class OnStoppedBehaviour { Hide, ShowIndicator, Reset };

// A turning wheel replaces a button's words, and then the result replaces the wheel. If the object is deactivated
// meanwhile, the button is reset and no callback is called.
class LoaderAnimation : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override { ResetState(); }
    void OnDisable() override { ResetState(); }

    engine::Ref<engine::CanvasGroup> content;
    engine::Ref<engine::Button> button;
    engine::Ref<engine::Image> loadingIndicator;

    bool LoadingStarted = false;

    void StartLoadingAnimation(foundation::Block<> onShown);

    static void SetAlpha(engine::CanvasGroup* group, float alpha);
    static void SetAlpha(engine::Button* button, float alpha);
    static void SetAlpha(engine::Image* image, float alpha);

protected:
    // `result`: the mark to show; null: the words return.
    void Stop(float pauseTime, engine::Ref<engine::Image> result, OnStoppedBehaviour behaviour,
              foundation::Block<> onStopped);
    virtual std::vector<engine::Ref<engine::Image>> Results() const = 0;

private:
    engine::Task<> ShowWheel(foundation::Block<> onShown);
    engine::Task<> Spin();
    engine::Task<> ShowResult(float pauseTime, engine::Ref<engine::Image> result, OnStoppedBehaviour behaviour,
                              foundation::Block<> onStopped);
    void ResetState();
    engine::Graphic* ButtonPicture() const;

    bool loadingStopping = false, shown = false;
};

}  // namespace framework
