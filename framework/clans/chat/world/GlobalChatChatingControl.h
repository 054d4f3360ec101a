#pragma once

#include "framework/clans/chat/shared/ChatingControl.h"

namespace engine {
class Text;
class Toggle;
}  // namespace engine

namespace framework {
class ClanBlockViewController;

// Below the world's chat: how much the player may still say, and how long he waits. His clan may go with his words.
class GlobalChatChatingControl : public ChatingControl {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnEnable() override;

    void TrySend();

protected:
    void OnInputFieldLostFocus(const std::string& text) override;

private:
    engine::Task<> CloseWhenLeft();
    void CheckClan();
    void UpdateMessagesCount();
    engine::Task<> CheckTimerToNextMessage();

    engine::Ref<engine::Toggle> clanSendToggle;
    engine::Ref<engine::Object> clanSendContainer, messageCountObjects, timerButton;
    engine::Ref<ClanBlockViewController> clanSendView;
    engine::Ref<engine::Button> submitButton, submitDraftButton;  // while he writes, and later
    engine::Ref<engine::Text> messagesCountText, timerText;
};

}  // namespace framework
