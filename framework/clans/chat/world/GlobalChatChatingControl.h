#pragma once

#include "framework/clans/chat/shared/ChatingControl.h"

namespace engine {
class Text;
class Toggle;
}  // namespace engine

namespace framework {
class ClanBlockViewController;

// The bar below the world chat. With its toggle, the player's message becomes an advertisement for his clan.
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
    // submitButton sends the text while the player writes, submitDraftButton when he has left the field.
    engine::Ref<engine::Button> submitButton, submitDraftButton;
    engine::Ref<engine::Text> messagesCountText, timerText;
};

}  // namespace framework
