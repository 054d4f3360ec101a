#pragma once

#include <memory>

#include "engine/objects/Component.h"
#include "framework/core/IBackPressListener.h"

namespace engine {
class Button;
class CanvasGroup;
class UiRect;
}  // namespace engine

namespace framework {
class Alert;
class AlertsFeature;

// The view of one alert: comes with it, covers the screen under it, and goes when it was answered. The back key never
// passes a shown alert.
class AlertController : public engine::Component, public IBackPressListener {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;  // derived classes call it last, when their texts are set
    void OnDestroy() override;

    engine::Ref<engine::Button> closeButton;       // optional
    engine::Ref<engine::CanvasGroup> bgCanvas;     // what darkens the screen behind it
    engine::Ref<engine::CanvasGroup> canvasGroup;  // what fades in and out

    void Show(AlertsFeature& feature, std::shared_ptr<Alert> alert);  // called by the feature, before OnStart
    bool OnBackPress() override;

protected:
    static constexpr float fadeTime = 0.2f;  // seconds of real time, also while the game is paused

    virtual void ProcessBackPress() {}  // most close; those that must be answered do not
    virtual void ProcessClose() {}

    virtual void Appear();     // by default it fades in
    virtual void Disappear();  // and out, then calls End

    void Hide();         // once: gone after Disappear
    void ReturnAlert();  // the next one may come now; without a call it comes when this view has ended
    void End();

    std::shared_ptr<Alert> alert;

private:
    AlertsFeature* alerts = nullptr;
    bool showed = false;
};

// A view that knows which alert it shows.
template <class T>
class ClosableAlertController : public AlertController {
protected:
    T& Shown() const { return static_cast<T&>(*alert); }
};

}  // namespace framework
