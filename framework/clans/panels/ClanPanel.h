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

// A panel of the clans' window. Its content moves up when the phone's keyboard opens, unless a page covers it.
class ClanPanel : public CorePanel {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    LoaderController& Loader() const { return *loader; }
    void OnKeyboardRatioChanged(float ratio);  // ratio: the keyboard's share of the screen's height

protected:
    void ShowErrorNoInternet(foundation::Block<> retry);

    engine::Ref<LoaderController> loader;
    engine::Ref<ErrorController> error;

private:
    engine::Ref<engine::UiRect> contentRectTransform;
    // the keyboard may cover as much as this object's height before the content moves up
    engine::Ref<engine::UiRect> keyboardOffsetRect;
    engine::Ref<HeaderController> headerController;  // only in upright games, otherwise null
    engine::Ref<FloatingCloseKeyboardButton> floatingButton;
    float place = 0;
};

}  // namespace framework
