#include "framework/clans/chat/clan/ClanChat.h"

#include <utility>

#include "engine/base/Archive.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/backend/network/Servers.h"
#include "framework/clans/AnalyticsExtension.h"
#include "framework/clans/Answers.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ClanErrorCodes.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/clans/chat/stickers/StickersStorage.h"
#include "framework/core/IGameAdapter.h"

namespace framework {

using foundation::AsyncResult;
using foundation::Operation;
using namespace NetworkInvalidateCodes;

void ClanChat::Describe(engine::Archive& save) { save("cln_cht_mssgs_cnt", messagesSent); }

Operation<remote::ClanChatFeed> ClanChat::GetTimeline(int page, std::vector<remote::FeedFilter> filters) {
    if (!state.Is(ClanRole::Member))
        co_return FailureOf<remote::ClanChatFeed>(Refused);
    const auto answer = co_await Servers::Get().Ask(remote::GetTimeline{
        .playerId = core.PlayerId(), .clanId = state.OwnClan()->Id, .page = page, .filters = std::move(filters)});
    state.NoteIfStale(answer, LoadFeedInvalidateCode);
    if (answer.Success())
        Read(answer.Result().items, page);
    co_return answer;
}

Operation<> ClanChat::SendMessage(ChatMessage message) {
    if (!message.HasMessage() || !state.Is(ClanRole::Member))
        co_return Refused;
    message.SenderId = core.PlayerId();
    message.SenderNickname = core.Game().Nickname();
    if (message.SenderNickname.empty())
        message.SenderNickname = PlayerProfileCache::Get().NickOf(message.SenderId);
    remote::SendMessage ask{
        .senderId = message.SenderId, .senderNick = message.SenderNickname, .message = message.Message};
    if (message.HasMention()) {
        ask.mentionedPlayerId = message.MentionedPlayerId;
        ask.mentionedMessageId = message.MentionedMessageId;
    }
    const AsyncResult<> answer = Agreed(co_await Servers::Get().Ask(std::move(ask)));
    state.NoteIfStale(answer, SendMessageInvalidateCode);
    if (answer.Success()) {
        AnalyticsExtension::AddClansMessageCountToUserProfile(ClanCore::Analytics(), ++messagesSent);
        if (auto* badges = core.PlayerBadges())
            badges->CoreBadges.UpdateTotalMessagesBadgeProgress();
    }
    co_return answer;
}

Operation<> ClanChat::SendSticker(std::string stickerId) {
    const AsyncResult<> answer =
        Agreed(co_await Servers::Get().Ask(remote::SendSticker{.playerId = core.PlayerId(), .stickerId = stickerId}));
    state.NoteIfStale(answer, SendMessageInvalidateCode);
    if (auto* stickers = core.Modules.Get<StickersStorage>(); stickers && answer.Success())
        stickers->AddStickerUsage(stickerId);
    co_return answer;
}

Operation<> ClanChat::PinMessage(std::int64_t timelineId) {
    if (!state.Is(ClanRole::Moderator))
        co_return Refused;
    co_return Agreed(co_await Servers::Get().Ask(
        remote::PinMessage{.playerId = core.PlayerId(), .clanId = state.OwnClan()->Id, .timelineId = timelineId}));
}

Operation<> ClanChat::UnpinMessage() {
    if (!state.Is(ClanRole::Moderator))
        co_return Refused;
    co_return Agreed(
        co_await Servers::Get().Ask(remote::UnpinMessage{.playerId = core.PlayerId(), .clanId = state.OwnClan()->Id}));
}

}  // namespace framework
