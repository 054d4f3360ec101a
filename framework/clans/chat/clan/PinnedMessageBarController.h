#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace engine {
class Button;
class CanvasGroup;
}  // namespace engine

namespace framework {
class ButtonWithEventData;
class EmojiText;

class PinnedMessageBarController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void SetData(const std::string& text);
    void Hide(bool force);
    void RollDown(bool force);  // opens or closes the bar; with `force`, it only closes, without an animation
    bool CanRolldown() const;

private:
    void Show();
    void SetOpened(bool open, float seconds);
    void ShowShadows(float share);  // share = 0: only the screen's shadow is visible; 1: only the bar's
    std::string BuildMessage(bool restricted) const;

    engine::Ref<ButtonWithEventData> showContextMenuButton;
    engine::Ref<engine::Button> rollUpButton;
    engine::Ref<engine::CanvasGroup> backArrowFade, barShadowFade, screenShadowFade;
    engine::Ref<EmojiText> messageLabel;
    bool shadowFadeAnimation = false;  // true: the shadows fade while the bar slides; false: they change at once
    int maxSymbols = 80;
    std::string messageText;
    float closedHeight = 0;
    bool opened = false;
};

}  // namespace framework
