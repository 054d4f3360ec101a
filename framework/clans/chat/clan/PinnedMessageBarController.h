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

// The words that a moderator has pinned over the chat. Long ones are cut, until the bar is opened.
class PinnedMessageBarController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void SetData(const std::string& text);
    void Hide(bool force);
    void RollDown(bool force);  // opens it, or closes it again; force: only closes, and at once
    bool CanRolldown() const;

private:
    void Show();
    void SetOpened(bool open, float seconds);
    void ShowShadows(float share);  // 0: that of the screen, 1: that of the bar
    std::string BuildMessage(bool restricted) const;

    engine::Ref<ButtonWithEventData> showContextMenuButton;
    engine::Ref<engine::Button> rollUpButton;
    engine::Ref<engine::CanvasGroup> backArrowFade, barShadowFade, screenShadowFade;
    engine::Ref<EmojiText> messageLabel;
    bool shadowFadeAnimation = false;  // as the bar slides; else they change at once
    int maxSymbols = 80;
    std::string messageText;
    float closedHeight = 0;
    bool opened = false;
};

}  // namespace framework
