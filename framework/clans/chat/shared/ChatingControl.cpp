#include "framework/clans/chat/shared/ChatingControl.h"

#include <utility>

#include "engine/base/Text.h"
#include "engine/canvas/Extent.h"
#include "engine/canvas/UiRect.h"
#include "engine/data/Preferences.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/chat/shared/AnswerController.h"
#include "framework/clans/chat/shared/BaseFeedController.h"
#include "framework/clans/chat/text/EmojiText.h"
#include "framework/core/AtServices.h"
#include "framework/uikit/Appear.h"
#include "framework/uikit/controls/InputFields.h"

namespace framework {

void ChatingControl::Describe(engine::Archive& archive) {
    archive("draft", draft);
    archive.Needs("Idle", buttonsContainer).Needs("Writing", inputContainer).Needs("Idle/Write", writeMessageButton);
    archive.Needs("Writing/Field", messageInputField).Needs("Idle/Write/Hint", placeholderText);
    archive.Needs("Idle/Write/Draft", messageText);
    archive.Finds("Quoted", answerContainer).Finds("Quoted", answerController);
}

void ChatingControl::OnCreate() {
    writeMessageButton->onClick.Connect(this, &ChatingControl::OnWriteMessageRequest);
    messageInputField->onEndEdit.Connect(this, &ChatingControl::OnInputFieldLostFocus);
    messageInputField->onChanged.Connect(this, &ChatingControl::OnMessageInputFieldValueChanged);
    ShowDraft();
}

BaseFeedController& ChatingControl::Feed() const { return engine::Above<BaseFeedController>(*this); }

std::string ChatingControl::KeyOfDraft() const { return draft + " " + ClanCore::Get().PlayerId() + " " + MarkHere(); }

std::string ClanChatChatingControl::KeyOfDraft() const {
    return ChatingControl::KeyOfDraft() + " " + ClanCore::Get().State.OwnClanId();
}

void ChatingControl::ShowDraft() {
    const std::string kept = engine::Preferences::Get().GetText(KeyOfDraft());
    messageInputField->SetValue(kept);
    // Also needed if the field already contains this text, because it raises no onChanged then.
    OnMessageInputFieldValueChanged(kept);
}

std::string ChatingControl::Draft() const { return std::string(engine::Trimmed(messageInputField->Value())); }

void ChatingControl::OnMessageInputFieldValueChanged(const std::string& text) {
    const bool isBlank = Draft().empty();
    placeholderText->SetActive(isBlank);
    messageText->Owner()->SetActive(!isBlank);
    messageText->SetText(text);
    if (text.empty())
        engine::Preferences::Get().Delete(KeyOfDraft());
    else
        engine::Preferences::Get().Set(KeyOfDraft(), text);
}

void ChatingControl::AnswerToPlayer(std::int64_t messageId, const std::string& playerId,
                                    const std::string& playerMessage) {
    if (!answerContainer)
        return;
    mentionedPlayer = {playerId, messageId, PlayerProfileCache::Get().NickOf(playerId)};
    answerController->SetData(mentionedPlayer->Nickname, playerMessage);
    OnWriteMessageRequest();
}

void ChatingControl::SetWriting(bool writes) {
    buttonsContainer->SetActive(!writes);
    inputContainer->SetActive(writes);
    OnWriting.Raise(writes);
    if (!answerContainer)
        return;
    if (writes && mentionedPlayer)
        Appear(*answerContainer);
    else if (answerContainer->IsActiveSelf())
        Disappear(*answerContainer);
}

void ChatingControl::OnWriteMessageRequest() {
    SetWriting(true);
    engine::RebuildNow(*engine::UiRect::Of(*Owner()));  // the field needs its final size to place the caret
    messageInputField->Focus();
}

void ChatingControl::CloseWriting() {
    mentionedPlayer.reset();
    SetWriting(false);
}

void ChatingControl::MessageSendingSuccess(const std::string& sent) {
    CloseWriting();
    ForgetDraft(sent);
}

void ChatingControl::MessageSendingFailed() { SetWriting(false); }

// Clears the field if it contains the sent text. It may contain another one, because the player can send a sticker
// before he has finished his message.
void ChatingControl::ForgetDraft(const std::string& sent) {
    if (buttonsContainer->IsActiveSelf() && sent == Draft())
        messageInputField->SetValue("");
}

void ClanChatChatingControl::OnInputFieldLostFocus(const std::string&) {
    if (!messageInputField->IsSubmitNow())
        return CloseWriting();
    if (Draft().empty())
        return MessageSendingFailed();
    ChatMessage message(Draft());
    if (mentionedPlayer) {
        message.MentionedPlayerId = mentionedPlayer->Id;
        message.MentionedMessageId = mentionedPlayer->MessageId;
    }
    Feed().SendMessageRequest(std::move(message));
}

}  // namespace framework
