#pragma once

#include <map>

#include "framework/clans/chat/shared/FeedController.h"
#include "remote/clans/WorldChat.h"

namespace engine {
class Button;
class Toggle;
}  // namespace engine

namespace framework {

// The world chat, or that of the player's country. Besides messages, it contains advertisements of clans.
class GlobalChatFeedController : public FeedController<remote::GlobalChatFeedItemType> {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    const remote::GlobalChatFeedItem& Entry(const remote::ClanChatFeedItem& item) const { return entries.at(item.id); }
    std::string ClanOf(const remote::ClanChatFeedItem& item) const override;
    int News() const override;

    void SendClanRequest(const std::string& message);  // sends an advertisement for the player's clan, with this text

protected:
    foundation::Operation<Page> LoadFeed(int page) override;
    foundation::Operation<> SendMessage(ChatMessage message) override;
    std::int64_t LastFeedItemId() const override;
    engine::Event<bool&>& NewMessages() const override;
    bool Hides(const remote::ClanChatFeedItem& item) const override {
        return Entry(item).ClanDeleted() && !IsTalk(item);
    }
    void OnLoadFeedFailed(const foundation::AsyncResult<>& failed) override;

private:
    bool IsTalk(const remote::ClanChatFeedItem& item) const { return item.type == TextKind(); }

    engine::Ref<engine::Toggle> countryButton;
    engine::Ref<engine::Button> writeButton;
    // The entries as the service has sent them; the keys are their ids. They contain more than the rows of
    // BaseFeedController.
    std::map<std::int64_t, remote::GlobalChatFeedItem> entries;
};

}  // namespace framework
