#include "framework/clans/chat/Classes.h"

#include "engine/base/Classes.h"
#include "framework/clans/chat/clan/ClanNewsMessages.h"
#include "framework/clans/chat/clan/FeedCustomActionButtonController.h"
#include "framework/clans/chat/clan/FeedCustomActionController.h"
#include "framework/clans/chat/clan/FeedFilterController.h"
#include "framework/clans/chat/clan/JoinRequestMessage.h"
#include "framework/clans/chat/clan/LandingFeedController.h"
#include "framework/clans/chat/clan/PinnedMessageBarController.h"
#include "framework/clans/chat/clan/PushSettingsController.h"
#include "framework/clans/chat/clan/RequestController.h"
#include "framework/clans/chat/clan/ResourceRequestMessage.h"
#include "framework/clans/chat/messages/AdminPlayerMessage.h"
#include "framework/clans/chat/messages/DetailIconController.h"
#include "framework/clans/chat/messages/LandscapeLayoutChanger.h"
#include "framework/clans/chat/messages/MessageTaps.h"
#include "framework/clans/chat/messages/StickerMessage.h"
#include "framework/clans/chat/messages/TextMessage.h"
#include "framework/clans/chat/shared/AnswerController.h"
#include "framework/clans/chat/shared/ChatingControl.h"
#include "framework/clans/chat/shared/FeedSizeFitter.h"
#include "framework/clans/chat/stickers/ChatAlertControllers.h"
#include "framework/clans/chat/stickers/StickerPanelController.h"
#include "framework/clans/chat/text/EmojiText.h"
#include "framework/clans/chat/world/CountryButtonController.h"
#include "framework/clans/chat/world/GlobalChatBuyController.h"
#include "framework/clans/chat/world/GlobalChatChatingControl.h"
#include "framework/clans/chat/world/GlobalChatClanCell.h"
#include "framework/clans/chat/world/GlobalChatFeedController.h"
#include "framework/clans/chat/world/GlobalChatIntroduceFragment.h"
#include "framework/clans/chat/world/GlobalMessage.h"

namespace framework {

void RegisterClanChat() {
    RegisterClanNews();
    engine::Classes::Get()
        .Add<AnswerController, ClanChatChatingControl, CountryButtonController, EmojiText,
             FeedCustomActionButtonController, FeedCustomActionController, FeedFilterController,
             GlobalChatBuyController, GlobalChatChatingControl, GlobalChatFeedController, GlobalChatIntroduceFragment,
             LandingFeedController, PinnedMessageBarController, PushSettingsController, RequestController,
             SimpleFeedCustomActionController>()
        .Add<ButtonWithEventData, FeedSizeFitter, GlobalMessageWithContextMenu, LandscapeLayoutChanger,
             MessageWithContextMenu, NicknameClickHandler>()
        .Add<AdminPlayerMessage, DetailIconController, GlobalChatClanCell, GlobalMessage, JoinRequestMessage,
             ResourceRequestMessage, StickerMessage, TextMessage>()
        .Add<ChatMentionAlertController, NewStickerAlertController, StickerButton, StickerPackBuyController,
             StickerPanelController>();
}

}  // namespace framework
