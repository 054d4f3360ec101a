#pragma once

#include <memory>
#include <vector>

#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"
#include "engine/tweens/Tween.h"

namespace engine {
class Image;
class RawImage;
class Texture;
}  // namespace engine

namespace framework {
class PinchZoomUI;

// Shows a photo in full screen. A tap closes it, as does a swipe up or down while the whole photo is visible.
class PhotoController : public engine::Component,
                        public engine::PressHandler,
                        public engine::ClickHandler,
                        public engine::DragHandler {
public:
    static void Open(std::shared_ptr<const engine::Texture> photo);

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void Show();
    void Close();
    void Zoom();
    void ZoomIn() { ScaleTo(LargestScale()); }
    void ZoomOut() { ScaleTo(minScale); }

    void OnPress(engine::PointerEvent& event) override;
    void OnRelease(engine::PointerEvent& event) override;
    void OnClick(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;

private:
    void PinchStarted();
    void PinchEnded();
    void OnManualScale(float difference);
    float Scale() const;
    float LargestScale() const;
    bool IsFitted() const;
    void ScaleTo(float scale);
    static float ScaleFactor();
    PinchZoomUI& Pinch() const;

    engine::Ref<engine::Image> background;
    engine::Ref<engine::RawImage> image;
    std::vector<int> pointers;
    // At minScale, the photo just fits on the screen. A pinch can't make it smaller than maxDownscale, and closes it if
    // it ends at closeScale or below.
    float minScale = 1, maxDownscale = 0, closeScale = 0;
    bool draged = false, closeBlocked = false, onClose = false;
    int clickCount = 0;     // taps that may still become a double tap
    engine::Tween closing;  // closes the photo after a single tap, unless another touch follows
};

}  // namespace framework
