/*
 * Holds what the chat entries have in common. SetData stores the item and its feed, sets the
 * optional shared parts, and then calls UpdateViews, where the derived class fills its own parts.
 * OnCreate must have run before SetData, as it saves the top padding that SetData overwrites.
 */
#include "framework/clans/chat/messages/Message.h"

#include "engine/base/Archive.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "framework/clans/ValidateHelper.h"
#include "framework/clans/chat/shared/BaseFeedController.h"

namespace framework {

void Message::Describe(engine::Archive& archive) {
    archive.Finds("Header", header).Finds("Mine", playerMessageMark).Finds("Date", dateText);
    archive.Finds("Row/Face", face);
}

void Message::OnCreate() { withHeadPadding = Owner()->Get<engine::LayoutGroup>()->padding.top; }

void Message::SetData(const remote::ClanChatFeedItem& item, bool isGroupHead, bool isPlayerMessage,
                      BaseFeedController& feed) {
    constexpr int withoutHeadPadding = 4;
    // An answer, even a deleted one, gets a header and a face wherever it stands in a group.
    isGroupHead |= item.info.IsAnswerMessage() || item.info.IsAnswerMessageDeleted();
    FeedItem = item;
    IsPlayerMessage = isPlayerMessage;
    Feed = &feed;
    Owner()->Get<engine::LayoutGroup>()->padding.top = isGroupHead ? withHeadPadding : withoutHeadPadding;
    if (header)
        header->SetActive(isGroupHead);
    // The face is only made transparent; unlike the header, its object stays active.
    if (face)
        face->alpha = isGroupHead ? 1 : 0;
    if (playerMessageMark)
        playerMessageMark->SetActive(isPlayerMessage);
    if (dateText)
        dateText->text = ValidateHelper::ToMessageDate(item.date);
    // Comes last, because the overrides read FeedItem, IsPlayerMessage and Feed.
    UpdateViews();
}

}  // namespace framework
