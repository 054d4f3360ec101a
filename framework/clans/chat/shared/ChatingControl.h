#pragma once

#include <optional>
#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "framework/clans/chat/shared/ChatMessage.h"

namespace engine {
class Button;
}

namespace framework {
class AnswerController;
class BaseFeedController;
class EmojiText;
class SubmitableInputField;

// The bar below a chat: at rest, or with a field to write in. What the player has not sent yet stays there, also when
// he comes back another day.
class ChatingControl : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    // What he writes next answers this.
    void AnswerToPlayer(std::int64_t messageId, const std::string& playerId, const std::string& playerMessage);
    void OnWriteMessageRequest();
    void CloseWriting();
    void MessageSendingSuccess();
    void MessageSendingFailed();
    void ForgetDraft(const std::string& sent);  // his last words in the chat
    void ShowDraft();                           // what he has begun to write here

    engine::Event<bool> OnWriting;  // the field has come, or gone

protected:
    virtual void OnInputFieldLostFocus(const std::string& text) = 0;
    BaseFeedController& Feed() const;
    std::string Draft() const;  // as it would be sent
    virtual std::string KeyOfDraft() const;

    engine::Ref<SubmitableInputField> messageInputField;
    std::optional<MentionedPlayer> mentionedPlayer;

private:
    void OnMessageInputFieldValueChanged(const std::string& text);
    void SetWriting(bool writes);

    std::string draft;  // where this device keeps it
    engine::Ref<engine::Object> buttonsContainer, inputContainer, placeholderText, answerContainer;
    engine::Ref<engine::Button> writeMessageButton;
    engine::Ref<EmojiText> messageText;
    engine::Ref<AnswerController> answerController;
};

// The keyboard's own key sends.
class ClanChatChatingControl : public ChatingControl {
protected:
    void OnInputFieldLostFocus(const std::string& text) override;
    std::string KeyOfDraft() const override;  // each clan has its own
};

}  // namespace framework
