#include "framework/clans/chat/Classes.h"

#include "engine/base/Classes.h"
#include "framework/clans/chat/AnswerController.h"
#include "framework/clans/chat/ChatingControl.h"
#include "framework/clans/chat/CountryButtonController.h"
#include "framework/clans/chat/FeedCustomActionButtonController.h"
#include "framework/clans/chat/FeedCustomActionController.h"
#include "framework/clans/chat/FeedFilterController.h"
#include "framework/clans/chat/FeedSizeFitter.h"
#include "framework/clans/chat/GlobalChatBuyController.h"
#include "framework/clans/chat/GlobalChatChatingControl.h"
#include "framework/clans/chat/GlobalChatFeedController.h"
#include "framework/clans/chat/GlobalChatIntroduceFragment.h"
#include "framework/clans/chat/LandingFeedController.h"
#include "framework/clans/chat/PinnedMessageBarController.h"
#include "framework/clans/chat/PushSettingsController.h"
#include "framework/clans/chat/RequestController.h"
#include "framework/clans/chat/TabBarController.h"
#include "framework/clans/chat/messages/AdminPlayerMessage.h"
#include "framework/clans/chat/messages/ClanNewsMessages.h"
#include "framework/clans/chat/messages/DetailIconController.h"
#include "framework/clans/chat/messages/GlobalChatClanCell.h"
#include "framework/clans/chat/messages/GlobalMessage.h"
#include "framework/clans/chat/messages/JoinRequestMessage.h"
#include "framework/clans/chat/messages/LandscapeLayoutChanger.h"
#include "framework/clans/chat/messages/MessageTaps.h"
#include "framework/clans/chat/messages/ResourceRequestMessage.h"
#include "framework/clans/chat/messages/StickerMessage.h"
#include "framework/clans/chat/messages/TextMessage.h"
#include "framework/clans/chat/stickers/ChatAlertControllers.h"
#include "framework/clans/chat/stickers/StickerPanelController.h"
#include "framework/clans/chat/text/EmojiText.h"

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
             StickerPanelController>()
        .Add<ClanTabButton, ClanTopTabButton, GamesTabButton, GlobalChatTabButton, LeaguesTabButton, TabBarController,
             TabBarShadowController, TabButtonMark>();
}

}  // namespace framework
