#pragma once

#include "framework/clans/chat/messages/Message.h"

namespace engine {
class Image;
class LayoutItem;
}  // namespace engine

namespace framework {
class EmojiText;
class GlobalChatClanCell;
class IPlayerProfile;

// An entry of the world chat: a player's message, with his country and his clan. If the template has a
// GlobalChatClanCell, the entry is an advertisement for the clan.
class GlobalMessage : public Message {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

protected:
    void UpdateViews() override;

private:
    void OnProfileLoaded(const IPlayerProfile& player);

    engine::Ref<EmojiText> messageText;
    engine::Ref<engine::LayoutItem> contentLayoutElement;
    // The width of the clan's card in upright games, and in all others; -1: the card's own width.
    float portraitContentPreferredWidth = -1, landscapeContentPreferredWidth = -1;
    engine::Ref<engine::Image> countryImage, clanIconView;
    engine::Ref<engine::Object> clanContainer;
    engine::Ref<engine::Text> clanName;
    engine::Ref<GlobalChatClanCell> clanView;
};

}  // namespace framework
