#include "framework/clans/chat/messages/TextMessage.h"

#include <algorithm>

#include "engine/canvas/Graphic.h"
#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/touch/PointerEvent.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/clans/PlayerView.h"
#include "framework/clans/chat/shared/BaseFeedController.h"
#include "framework/clans/chat/text/EmojiText.h"

namespace framework {

void TextMessage::Describe(engine::Archive& archive) {
    Message::Describe(archive);
    archive("usePredefinedMessageText", usePredefinedMessageText)("answerTriggerPercent", answerTriggerPercent);
    archive("backAnimationTime", backAnimationTime)("fullDragDistance", fullDragDistance);
    archive.Finds("Bubble/Text", messageText).Finds("Bubble/Text", predefinedText);
    archive.Finds("Bubble/Quote", answerContainer).Finds("Bubble/Quote/Text", answerText);
    archive.Finds("Row", contentLayoutGroup).Finds("Row/Answer", answerIcon);
}

// Undoes an unfinished drag, because the list may reuse this row for another entry.
void TextMessage::OnDisable() {
    engine::StopTweens(this);
    answerInputBlocked = false;
    Pull(0);
}

void TextMessage::UpdateViews() {
    Owner()->Get<PlayerView>()->Show(FeedItem.playerId);
    if (!usePredefinedMessageText)
        messageText->SetText(FeedItem.info.message);
    if (answerContainer)
        answerContainer->SetActive(FeedItem.info.IsAnswerMessage() || FeedItem.info.IsAnswerMessageDeleted());
    if (answerContainer && answerContainer->IsActiveSelf())
        ShowAnswer();
}

void TextMessage::ShowAnswer() {
    if (!FeedItem.info.IsAnswerMessage())
        return answerText->SetText(engine::TextTable::Get().Find("CLAN_CHAT_ANSWER_DELETED"));
    const remote::ClanChatFeedInfo& info = FeedItem.info;
    answerText->SetText(PlayerProfileCache::Get().NickOf(info.mentionedPlayerId) + ": " +
                        (info.mentionedMessage.empty() ? PredefinedText(info.mentionedType) : info.mentionedMessage));
}

// Messages that the game writes in a player's name have their text in the template for this kind of message.
std::string TextMessage::PredefinedText(int kind) const {
    const auto* sample = dynamic_cast<const TextMessage*>(Feed->SampleOf(kind));
    return sample && sample->usePredefinedMessageText ? engine::TextTable::Get().Find(sample->predefinedText->text)
                                                      : "";
}

void TextMessage::Pull(float percent) {
    dragPercent = percent;
    if (contentLayoutGroup)
        contentLayoutGroup->padding.left = -static_cast<int>(percent * fullDragDistance);
    if (answerIcon)
        answerIcon->color.a = percent;
}

void TextMessage::OnBeginDrag(engine::PointerEvent& event) {
    if (!IsCanAnswer())
        return;
    answerInputBlocked = true;
    engine::StopTweens(this);
    dragStartPos = engine::ScreenToLocal(*engine::UiRect::Of(*Owner()), event.pressPosition, event.camera.Get()).x;
}

void TextMessage::OnDrag(engine::PointerEvent& event) {
    if (!answerInputBlocked)
        return;
    const float now = engine::ScreenToLocal(*engine::UiRect::Of(*Owner()), event.position, event.camera.Get()).x;
    Pull(std::clamp((dragStartPos - now) / fullDragDistance, 0.0f, 1.0f));
}

void TextMessage::OnEndDrag(engine::PointerEvent&) {
    if (!answerInputBlocked)
        return;
    answerInputBlocked = false;
    const float pulled = dragPercent;
    engine::Animate(this, backAnimationTime * pulled, [this, pulled](float share) {
        Pull(pulled * (1 - share));
    }).RealTime();
    if (Feed && pulled >= answerTriggerPercent)
        Feed->AnswerToPlayer(FeedItem.id, FeedItem.playerId,
                             usePredefinedMessageText ? PredefinedText(FeedItem.type) : FeedItem.info.message);
}

}  // namespace framework
