#pragma once

#include "framework/screens/CorePanel.h"

namespace engine {
class UiRect;
}

namespace framework {
class ErrorController;
class FloatingCloseKeyboardButton;
class HeaderController;
class LoaderController;

// A panel of the clans' window. The loader lies over it while somebody waits, and an error with a way to try again. The
// phone's keyboard lifts its content.
class ClanPanel : public CorePanel {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    LoaderController& Loader() const { return *loader; }
    void OnKeyboardRatioChanged(float ratio);  // of the screen's height

protected:
    void ShowErrorNoInternet(foundation::Block<> retry);

    engine::Ref<LoaderController> loader;
    engine::Ref<ErrorController> error;

private:
    engine::Ref<engine::UiRect> contentRectTransform;
    engine::Ref<engine::UiRect> keyboardOffsetRect;  // what lies below it: the keyboard may cover as much
    engine::Ref<HeaderController> headerController;  // held upright
    engine::Ref<FloatingCloseKeyboardButton> floatingButton;
    float place = 0;
};

}  // namespace framework
