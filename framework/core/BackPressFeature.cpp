#include "framework/core/BackPressFeature.h"

#include <algorithm>

#include "engine/core/App.h"
#include "engine/touch/Input.h"
#include "framework/core/IBackPressListener.h"
#include "framework/core/ICoreAlerts.h"
#include "framework/core/QNGC.h"

namespace framework {

using engine::Ref;

BackPressFeature::BackPressFeature() : InstantFeature(FeatureDependencyType::BackPress, "BackPress Feature") {}

void BackPressFeature::Enable() {
    eachFrame = engine::App::Get().Every(engine::Phase::Input, [this] {
        if (engine::Input::Get().BackPressed())
            ProcessBackPress();
    });
}

void BackPressFeature::Disable() { eachFrame.End(); }

bool BackPressFeature::AddListener(Ref<IBackPressListener> listener) {
    if (!listener || std::find(listeners.begin(), listeners.end(), listener) != listeners.end())
        return false;
    listeners.push_back(listener);
    return true;
}

bool BackPressFeature::RemoveListener(Ref<IBackPressListener> listener) {
    return listener && std::erase(listeners, listener) > 0;
}

void BackPressFeature::ProcessBackPress() {
    std::erase(listeners, nullptr);
    const std::vector<Ref<IBackPressListener>> asked(listeners.rbegin(), listeners.rend());
    for (const Ref<IBackPressListener>& listener : asked)
        if (listener && listener->OnBackPress())
            return;
    AskToLeave();
}

void BackPressFeature::AskToLeave() {
    if (auto* alerts = QNGC::Feature<ICoreAlerts>())
        alerts->AskToLeave({this, &BackPressFeature::AcceptClose}, [this] { OnCancel.Raise(); });
}

void BackPressFeature::AcceptClose() {
    OnExit.Raise();
    QNGC::Quit();
}

}  // namespace framework
