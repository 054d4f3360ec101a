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

// What a player says to the world, with his country and his clan. Where the template has a card, his clan looks for
// members.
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
    float portraitContentPreferredWidth = -1, landscapeContentPreferredWidth = -1;  // -1: as wide as it wants
    engine::Ref<engine::Image> countryImage, clanIconView;
    engine::Ref<engine::Object> clanContainer;
    engine::Ref<engine::Text> clanName;
    engine::Ref<GlobalChatClanCell> clanView;
};

}  // namespace framework
