#include "framework/clans/chat/world/GlobalMessage.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/LayoutItem.h"
#include "engine/canvas/Text.h"
#include "engine/data/JsonText.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/PlayerView.h"
#include "framework/clans/chat/text/EmojiText.h"
#include "framework/clans/chat/world/GlobalChatClanCell.h"
#include "framework/clans/chat/world/GlobalChatFeedController.h"
#include "framework/screens/PeopleScreens.h"
#include "framework/views/CountriesContainer.h"

namespace framework {

void GlobalMessage::Describe(engine::Archive& archive) {
    Message::Describe(archive);
    archive.Needs("Bubble/Text", messageText).Needs("Header/Country", countryImage).Needs("Header/Clan", clanContainer);
    archive.Needs("Header/Clan/Icon", clanIconView).Needs("Header/Clan/Title", clanName);
    archive.Finds("Column/Card", clanView).Finds("Column/Card", contentLayoutElement);
    archive("portraitContentPreferredWidth", portraitContentPreferredWidth);
    archive("landscapeContentPreferredWidth", landscapeContentPreferredWidth);
}

void GlobalMessage::OnCreate() {
    Message::OnCreate();
    const bool isWide = ClanFragment::InLandscapeOrientation();
    clanName->Owner()->SetActive(isWide);
    if (contentLayoutElement)
        contentLayoutElement->preferredWidth = isWide ? landscapeContentPreferredWidth : portraitContentPreferredWidth;
}

void GlobalMessage::UpdateViews() {
    const auto& feed = static_cast<const GlobalChatFeedController&>(*Feed);
    const remote::GlobalChatFeedItem& entry = feed.Entry(FeedItem);
    Owner()->Get<PlayerView>()->Show(FeedItem.playerId);
    messageText->SetText(FeedItem.info.message);
    clanContainer->SetActive(entry.UserInClan());
    clanName->text = entry.clanTitle;
    clanIconView->sprite = ClanCore::Get().IconOf(entry.clanIcon).smallIcon;
    if (clanView)
        clanView->SetData(entry.info, *Feed);
    countryImage->Owner()->SetActive(false);
    PlayerProfileCache::Get().GetPlayer(FeedItem.playerId, {this, &GlobalMessage::OnProfileLoaded});
}

void GlobalMessage::OnProfileLoaded(const IPlayerProfile& player) {
    if (player.Id() != FeedItem.playerId)
        return;
    const auto countries = engine::Assets::Get().LoadNow<CountriesContainer>("records/Countries");
    countryImage->sprite = countries->Flag(player.Country());
    countryImage->Owner()->SetActive(true);
}

}  // namespace framework
