#include "framework/clans/chat/Classes.h"

#include "engine/base/Classes.h"
#include "framework/clans/chat/AnswerController.h"
#include "framework/clans/chat/ChatingControl.h"
#include "framework/clans/chat/FeedCustomActionButtonController.h"
#include "framework/clans/chat/FeedFilterController.h"
#include "framework/clans/chat/LandingFeedController.h"
#include "framework/clans/chat/PinnedMessageBarController.h"
#include "framework/clans/chat/PushSettingsController.h"
#include "framework/clans/chat/RequestController.h"
#include "framework/clans/chat/messages/MessageTaps.h"
#include "framework/clans/chat/messages/ResourceRequestMessage.h"
#include "framework/clans/chat/messages/TextMessage.h"
#include "framework/clans/chat/text/EmojiText.h"

namespace framework {

void RegisterClanChat() {
    engine::Classes::Get()
        .Add<AnswerController, ClanChatChatingControl, EmojiText, FeedCustomActionButtonController,
             FeedFilterController, LandingFeedController, PinnedMessageBarController, PushSettingsController,
             RequestController>()
        .Add<ButtonWithEventData, MessageWithContextMenu, NicknameClickHandler>()
        .Add<AdminPlayerMessage, ResourceRequestMessage, TextMessage>();
}

}  // namespace framework
