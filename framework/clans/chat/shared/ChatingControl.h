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

// The bar below a chat. It shows buttons, or an input field while the player writes. A text that he hasn't sent is kept
// on the device, even when the game is closed.
class ChatingControl : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void AnswerToPlayer(std::int64_t messageId, const std::string& playerId, const std::string& playerMessage);
    void OnWriteMessageRequest();
    void CloseWriting();
    void MessageSendingSuccess(const std::string& sent);
    void MessageSendingFailed();
    void ForgetDraft(const std::string& sent);
    void ShowDraft();

    engine::Event<bool> OnWriting;  // true: the input field has opened; false: it has closed

protected:
    virtual void OnInputFieldLostFocus(const std::string& text) = 0;
    BaseFeedController& Feed() const;
    std::string Draft() const;
    virtual std::string KeyOfDraft() const;

    engine::Ref<SubmitableInputField> messageInputField;
    std::optional<MentionedPlayer> mentionedPlayer;

private:
    void OnMessageInputFieldValueChanged(const std::string& text);
    void SetWriting(bool writes);

    std::string draft;  // the beginning of the key under which the text is stored in Preferences
    engine::Ref<engine::Object> buttonsContainer, inputContainer, placeholderText, answerContainer;
    engine::Ref<engine::Button> writeMessageButton;
    engine::Ref<EmojiText> messageText;
    engine::Ref<AnswerController> answerController;
};

// The message is sent when the player presses Enter on the keyboard.
class ClanChatChatingControl : public ChatingControl {
protected:
    void OnInputFieldLostFocus(const std::string& text) override;
    std::string KeyOfDraft() const override;
};

}  // namespace framework
