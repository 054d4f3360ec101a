#include "framework/clans/chat/world/GlobalChatFeedController.h"

#include <utility>

#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ClanNews.h"
#include "framework/clans/ValidateHelper.h"
#include "framework/clans/chat/shared/ChatingControl.h"
#include "framework/clans/chat/world/WorldChat.h"
#include "framework/clans/panels/GlobalChatPanel.h"
#include "framework/core/IGameAdapter.h"

namespace framework {

static std::string Country() { return ValidateHelper::ValidateCountry(ClanCore::Get().Game().Country()); }

void GlobalChatFeedController::Describe(engine::Archive& archive) {
    BaseFeedController::Describe(archive);
    archive.Needs("Body/Country", countryButton).Needs("Empty/Button", writeButton);
}

void GlobalChatFeedController::OnCreate() {
    BaseFeedController::OnCreate();
    countryButton->onChanged.Connect(this, [this](bool) { ReloadFeed(); });
    ClanCore::Get().World->OnNewMessagesCountChanged.Connect(this, &GlobalChatFeedController::ShowWayDown);
    writeButton->onClick.Connect(chating.Get(), &ChatingControl::OnWriteMessageRequest);
}

int GlobalChatFeedController::News() const {
    const ClanCore* core = ClanCore::Find();
    return core ? static_cast<int>(core->World->UnreadedMessageCount) : 0;
}

foundation::Operation<GlobalChatFeedController::Page> GlobalChatFeedController::LoadFeed(int page) {
    ClanCore& core = ClanCore::Get();
    const engine::Ref<GlobalChatPanel> panel = dynamic_cast<GlobalChatPanel*>(Panel());
    const auto feed = countryButton->IsOn() ? co_await core.World->GetRegionTimeline(page, Country())
                                            : co_await core.World->GetGlobalTimeline(page);
    if (!feed.Success())
        co_return {feed.ErrorCodeOrDefault(), feed.ErrorMessage()};
    if (panel)
        panel->OnFeedLoaded();
    Page items;
    for (const remote::GlobalChatFeedItem& entry : feed.Result().items) {
        entries[entry.id] = entry;
        remote::ClanChatFeedItem& item = items.emplace_back();
        item.id = entry.id;
        item.date = entry.date;
        item.playerId = entry.playerId;
        item.type = entry.type;
        item.info.message = entry.IsTextMessage() ? entry.info.message : entry.info.text;
    }
    co_return items;
}

foundation::Operation<> GlobalChatFeedController::SendMessage(ChatMessage message) {
    return ClanCore::Get().World->SendGlobalChatMessage(Country(), std::move(message));
}

void GlobalChatFeedController::SendClanRequest(const std::string& message) {
    Send([message] { return ClanCore::Get().World->SendClan(Country(), message); }, message);
}

engine::Event<bool&>& GlobalChatFeedController::NewMessages() const { return ClanCore::Get().News->OnWorldChat; }
std::int64_t GlobalChatFeedController::LastFeedItemId() const { return ClanCore::Get().World->LastFeedItemId; }

std::string GlobalChatFeedController::ClanOf(const remote::ClanChatFeedItem& item) const {
    const remote::GlobalChatFeedItem& entry = Entry(item);
    return entry.UserInClan() ? std::to_string(entry.clanId) : std::string();
}

void GlobalChatFeedController::OnLoadFeedFailed(const foundation::AsyncResult<>& failed) {
    BaseFeedController::OnLoadFeedFailed(failed);
    if (auto* panel = dynamic_cast<GlobalChatPanel*>(Panel()); panel && Rows().Count() == 0)
        panel->OnFeedLoadFailed();
}

}  // namespace framework
