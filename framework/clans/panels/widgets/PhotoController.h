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

// A photo over the whole screen. Two fingers or a double tap zoom it, one finger moves it; a tap, or a pull up or down
// while all of it is seen, closes it.
class PhotoController : public engine::Component,
                        public engine::PressHandler,
                        public engine::ClickHandler,
                        public engine::DragHandler {
public:
    static void Open(std::shared_ptr<const engine::Texture> photo);  // nothing without one

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void Show();
    void Close();
    void Zoom();  // to its own size, or back to where all of it is seen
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
    std::vector<int> pointers;                             // that are on it
    float minScale = 1, maxDownscale = 0, closeScale = 0;  // all is seen; the least of a pinch; which closes from here
    bool draged = false, closeBlocked = false, onClose = false;
    int clickCount = 0;     // of the taps that may become two
    engine::Tween closing;  // after one, unless the finger comes back
};

}  // namespace framework
