#include "framework/clans/chat/world/WorldChat.h"

#include <utility>

#include "engine/base/Archive.h"
#include "framework/backend/network/Servers.h"
#include "framework/clans/Answers.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ClanErrorCodes.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/clans/chat/world/GlobalChat.h"

namespace framework {

using foundation::AsyncResult;
using foundation::Operation;
using namespace NetworkInvalidateCodes;

void WorldChat::Describe(engine::Archive& save) {
    save("lst_msg_id", LastFeedItemId);
    std::int64_t unread = UnreadedMessageCount;
    save("lst_msg_count", unread);
    CountUnread(unread);
}

Operation<remote::GlobalChatFeed> WorldChat::GetGlobalTimeline(int page) {
    const auto answer =
        co_await Servers::Get().Ask(remote::GetGlobalTimeline{.playerId = core.PlayerId(), .page = page});
    state.NoteIfStale(answer, LoadFeedInvalidateCode);
    if (answer.Success())
        Read(answer.Result().items, page);
    co_return answer;
}

Operation<remote::GlobalChatFeed> WorldChat::GetRegionTimeline(int page, std::string country) {
    const auto answer = co_await Servers::Get().Ask(
        remote::GetRegionTimeline{.playerId = core.PlayerId(), .country = std::move(country), .page = page});
    state.NoteIfStale(answer, LoadFeedInvalidateCode);
    co_return answer;
}

Operation<> WorldChat::SendGlobalChatMessage(std::string country, ChatMessage message) {
    if (!message.HasMessage() || country.empty())
        co_return Refused;
    const AsyncResult<> answer = Agreed(co_await Servers::Get().Ask(remote::SendGlobalMessage{
        .senderId = core.PlayerId(), .country = std::move(country), .message = std::move(message.Message)}));
    state.NoteIfStale(answer, SendMessageInvalidateCode);
    if (auto* allowance = core.Modules.Get<GlobalChat>(); allowance && answer.Success())
        allowance->IncrementSentTextMessages();
    if (auto* badges = core.PlayerBadges(); badges && answer.Success())
        badges->CoreBadges.UpdateTotalMessagesBadgeProgress();
    co_return answer;
}

Operation<> WorldChat::SendClan(std::string country, std::string message) {
    if (!state.Is(ClanRole::Member))
        co_return Refused;
    const AsyncResult<> answer = Agreed(co_await Servers::Get().Ask(remote::SendClan{
        .playerId = core.PlayerId(), .country = std::move(country), .message = IfAny(std::move(message))}));
    state.NoteIfStale(answer, SendMessageInvalidateCode);
    if (auto* allowance = core.Modules.Get<GlobalChat>(); allowance && answer.Success())
        allowance->IncrementSentClanMessages();
    co_return answer;
}

}  // namespace framework
