/*
 * Turns taps on chat entries into commands for the feed's command handler. Two of the handlers sit
 * on the entry's own object and open a menu for its author, in the clan's chat or the global one.
 * The third sits on a name or picture within the entry and can also open a profile. All of them
 * ignore a tap while the entry has no feed or its input is blocked.
 */
#include "framework/clans/chat/messages/MessageTaps.h"

#include "engine/base/Archive.h"
#include "engine/objects/Object.h"
#include "framework/clans/AnalyticsExtension.h"
#include "framework/clans/chat/messages/Message.h"
#include "framework/clans/chat/shared/BaseFeedController.h"
#include "framework/clans/chat/shared/ChatCommandHandler.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

void MessageWithContextMenu::OnClick(engine::PointerEvent& event) {
    const auto* message = Owner()->Get<Message>();
    // Feed is set by SetData, so it is tested before use: an entry without data has no command
    // handler.
    if (message->Feed && !message->InputBlocked())
        message->Feed->CommandHandler().TryShowContextMenu(message->FeedItem, message->FeedItem.playerId,
                                                           event.position);
}

void GlobalMessageWithContextMenu::OnClick(engine::PointerEvent& event) {
    const auto* message = Owner()->Get<Message>();
    // The global menu gets the author's clan, which the feed looks up from the item, in place of
    // the item itself.
    if (message->Feed && !message->InputBlocked())
        message->Feed->CommandHandler().TryShowGlobalContextMenu(
            message->FeedItem.playerId, message->Feed->ClanOf(message->FeedItem), event.position);
}

void NicknameClickHandler::Describe(engine::Archive& archive) { archive("adminNick", adminNick); }

void NicknameClickHandler::OnClick(engine::PointerEvent& event) {
    // The name is a part of the entry, so the Message is looked for further up, and there may be
    // none.
    const auto* message = Owner()->GetAbove<Message>();
    if (!message || !message->Feed || message->InputBlocked())
        return;
    const remote::ClanChatFeedItem& item = message->FeedItem;
    // One entry can name two people, the member and the moderator; the flag from the layout says
    // whose name this is.
    const std::string& playerId = adminNick ? item.info.moderatorId : item.playerId;
    const auto* core = QNGC::Feature<CoreDefaultsFeature>();
    // Reported before the branch, so taps on the reader's own name count too.
    AnalyticsExtension::ReportChatNickTapped(core->AnalyticsAdapter(),
                                             static_cast<remote::ClanChatFeedItemType>(item.type));
    ChatCommandHandler& commands = message->Feed->CommandHandler();
    if (playerId == core->PlayerId())
        commands.OpenPlayerProfile(playerId, ClanCore::Get().State.OwnClan());
    else
        commands.TryShowContextMenu(item, playerId, event.position);
}

}  // namespace framework
