#include "framework/uikit/controls/KeyboardUtility.h"

#include "engine/base/Singles.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Scenes.h"
#include "engine/screen/Screen.h"
#include "engine/widgets/ScreenKeyboard.h"

namespace framework {

namespace {

struct First {
    engine::Ref<KeyboardUtility> utility;
};

}  // namespace

KeyboardUtility* KeyboardUtility::Instance() { return engine::Singles::Now().Of<First>().utility.Get(); }

void KeyboardUtility::OnStart() {
    if (Instance()) {
        engine::Destroy(Owner());
        return;
    }
    engine::Singles::Now().Of<First>().utility = this;
    engine::Scenes::Get().Survive(Owner());
    engine::ScreenKeyboard::Get().onHeightRatio.Connect(
        this, [this](float ratio) { onKeyboardHeightRatioChanged.Raise(ratio); });
}

float KeyboardUtility::HeightRatio() {
    const engine::ScreenKeyboard& keyboard = engine::ScreenKeyboard::Get();
    return Instance() && keyboard.visible ? keyboard.height / static_cast<float>(engine::Screen::Get().height) : 0;
}

FloatEvent* KeyboardUtility::OnKeyboardHeightRatioChanged() {
    KeyboardUtility* utility = Instance();
    return utility ? &utility->onKeyboardHeightRatioChanged : nullptr;
}

}  // namespace framework
