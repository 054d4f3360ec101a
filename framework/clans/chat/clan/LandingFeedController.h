/*
 * Declares the own clan's chat: the shared feed base calls the protected overrides to load, send
 * and filter, while other parts of the chat use the public ones to read the pinned message and
 * reach the custom buttons.
 */
#pragma once

#include <optional>

#include "framework/clans/chat/shared/FeedController.h"

namespace engine {
class Text;
}

namespace framework {
class FeedFilterController;
class IFeedCustomActionProvider;
class PinnedMessageBarController;
class StickerPanelController;

// The chat of the player's own clan.
class LandingFeedController : public FeedController<remote::ClanChatFeedItemType> {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;

    // The pointer leads into `pinned`, so it mustn't be kept: the next load or a change of clan
    // replaces or removes the item.
    const remote::ClanChatFeedItem* CurrentPinnedMessage() const override { return pinned ? &*pinned : nullptr; }
    int News() const override;
    // May be called only after OnCreate, which sets the provider. Before that there is nothing to
    // dereference.
    IFeedCustomActionProvider& CustomActions() const { return *customActionProvider; }

protected:
    foundation::Operation<Page> LoadFeed(int page) override;
    foundation::Operation<> SendMessage(ChatMessage message) override;
    std::int64_t LastFeedItemId() const override;
    engine::Event<bool&>& NewMessages() const override;
    bool Hides(const remote::ClanChatFeedItem& item) const override;
    void OnLoadFeedFailed(const foundation::AsyncResult<>& failed) override;
    bool CheckStateForValidity() override;

private:
    void ClanChanged();
    void ShowGiftReward(double gold);
    void ShowPinned(std::optional<remote::ClanChatFeedItem> next);

    engine::Ref<engine::Text> clanTagText;
    engine::Ref<engine::Button> inviteButton, openStickerPanelButton;
    engine::Ref<StickerPanelController> stickerPanelController;
    engine::Ref<FeedFilterController> feedFilter;
    engine::Ref<PinnedMessageBarController> fixedMessageBarController;
    engine::Ref<IFeedCustomActionProvider> customActionProvider;
    std::optional<remote::ClanChatFeedItem> pinned;
    // The clan whose messages the feed holds. ClanChanged alone updates it.
    std::string clanId;
};

}  // namespace framework
