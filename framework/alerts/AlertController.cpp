#include "framework/alerts/AlertController.h"

#include <utility>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/Alert.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/BackPressFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

using engine::CanvasGroup;

void AlertController::Describe(engine::Archive& archive) {
    archive("closeButton", closeButton)("bgCanvas", bgCanvas)("canvasGroup", canvasGroup);
}

void AlertController::Show(AlertsFeature& feature, std::shared_ptr<Alert> toShow) {
    alerts = &feature;
    alert = std::move(toShow);
    if (auto* rect = Owner()->Get<engine::UiRect>())
        rect->position = rect->sizeDelta = {};  // all of the screen, as far as its anchors say
    for (CanvasGroup* group : {bgCanvas.Get(), canvasGroup.Get()})
        if (group)
            group->alpha = 0;
}

void AlertController::OnStart() {
    showed = true;
    if (closeButton)
        closeButton->onClick.Connect(this, &AlertController::ProcessClose);
    if (auto* backPress = QNGC::Feature<BackPressFeature>())
        backPress->AddListener(this);
    engine::Animate(bgCanvas.Get(), &CanvasGroup::alpha, 1, fadeTime).RealTime();
    Appear();
}

void AlertController::OnDestroy() { ReturnAlert(); }

bool AlertController::OnBackPress() {
    ProcessBackPress();
    return true;
}

void AlertController::Hide() {
    if (!std::exchange(showed, false))
        return;
    if (auto* backPress = QNGC::Feature<BackPressFeature>())
        backPress->RemoveListener(this);
    engine::Animate(bgCanvas.Get(), &CanvasGroup::alpha, 0, fadeTime).RealTime();
    Disappear();
}

void AlertController::Appear() { engine::Animate(canvasGroup.Get(), &CanvasGroup::alpha, 1, fadeTime).RealTime(); }

void AlertController::Disappear() {
    engine::Animate(canvasGroup.Get(), &CanvasGroup::alpha, 0, fadeTime).RealTime().OnDone([this] { End(); });
}

void AlertController::ReturnAlert() {
    if (const std::shared_ptr<Alert> answered = std::exchange(alert, nullptr))
        alerts->HideAlert(answered.get());
}

void AlertController::End() { engine::Destroy(Owner()); }

}  // namespace framework
