/*
 * Fills the chat entries for clan news: messages to all clans, weekly scores, badges, perk points,
 * requests to join and photos. Describe binds the parts of the layout, OnCreate connects the
 * buttons, and UpdateViews copies the current FeedItem into the parts. The overrides of Describe
 * and OnCreate call the base class first, and the text entries do so in UpdateViews too. Tap
 * handlers are connected once and read the entry's data only at the tap, so they follow a view
 * that has been given another item.
 */
#include "framework/clans/chat/messages/ClanNewsMessages.h"

#include <exception>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/data/JsonArchive.h"
#include "engine/data/Log.h"
#include "engine/language/Decimal.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/PlayerView.h"
#include "framework/clans/badges/BadgeAlert.h"
#include "framework/clans/badges/BadgesStorage.h"
#include "framework/clans/chat/BaseFeedController.h"
#include "framework/clans/chat/ChatCommandHandler.h"
#include "framework/clans/chat/text/EmojiText.h"
#include "framework/clans/panels/perks/PerkView.h"
#include "framework/clans/panels/widgets/PhotoController.h"
#include "framework/clans/perks/PerksStorage.h"
#include "framework/core/QNGC.h"

namespace framework {

// Clans and players have badges of their own. None: this game knows it no more.
static const CoreBadge* FindBadge(const std::string& id) {
    // More than one module can be a badge storage, so each module is tested by its type, and the
    // first storage that knows the id wins.
    for (const auto& module : ClanCore::Get().Modules)
        if (const auto* storage = dynamic_cast<const BadgesStorage*>(module.get()))
            if (const CoreBadge* badge = storage->FindGameBadgeById(id))
                return badge;
    return nullptr;
}

// Large, and what it was given for.
static void ShowBadge(const remote::FeedInfo& news) {
    // An id that no storage knows opens no alert.
    if (const CoreBadge* badge = FindBadge(news.badgeId))
        QNGC::Feature<AlertsFeature>()->AddAlert(std::make_shared<ClanBadgeAlert>(
            badge->GetLargeIcon(news.level), badge->GetLocalizedDescription(news.level), false));
}

void AdministrationMessage::Describe(engine::Archive& archive) {
    Message::Describe(archive);
    archive.Needs("Facts/Text", message);
}

void AdministrationMessage::UpdateViews() { message->SetText(FeedItem.info.message); }

void NewLeaderMessage::Describe(engine::Archive& archive) {
    Message::Describe(archive);
    // The names in the layout count from 1: users[0] is bound to "User1" and users[2] to "User3".
    for (std::size_t i = 0; i < users.size(); ++i)
        archive.Needs("User" + std::to_string(i + 1), users[i]);
}

void NewLeaderMessage::OnCreate() {
    Message::OnCreate();
    // The handler keeps the row's index, not a player's id, because UpdateViews refills scores for
    // each new item. Rows without a score are inactive, so a tap comes from an index that scores
    // has.
    for (std::size_t i = 0; i < users.size(); ++i)
        users[i]->onClick.Connect(this, [this, i] {
            Feed->CommandHandler().OpenPlayerProfile(scores.at(i).id, ClanCore::Get().State.OwnClan());
        });
}

void NewLeaderMessage::UpdateViews() {
    // Cleared before reading, so that a text that can't be read doesn't leave the previous item's
    // players in the rows.
    scores.clear();
    try {
        engine::JsonReader(FeedItem.info.playerScores, "player_top").Any(scores);
    } catch (const std::exception&) {
        // The error is reported and goes no further; the rows below then show whatever was read,
        // perhaps nothing.
        engine::ReportException("NewLeaderMessage");
    }
    for (std::size_t i = 0; i < users.size(); ++i) {
        engine::Object* row = users[i]->Owner();
        // With two scores the rows 0 and 1 are shown, and row 2 is hidden and skipped, since
        // scores[2] doesn't exist.
        row->SetActive(i < scores.size());
        if (i >= scores.size())
            continue;
        row->Get<PlayerView>()->Show(scores[i].id);
        // The row can hold several texts, so the one for the score is found by its object's name,
        // and the others are left alone.
        for (engine::Text* text : row->GetBelow<engine::Text>())
            if (text->Owner()->name == "Amount") {
                // The number is appended to the text, so without this the new score would follow
                // the old one.
                text->text.clear();
                engine::Decimal(scores[i].score).AppendPlain(text->text, ".");
            }
    }
}

void ClanGotBadgeMessage::Describe(engine::Archive& archive) {
    Message::Describe(archive);
    archive.Needs("Line/Badge", badgeImage).Needs("Facts/Text", badgeDescriptionText);
    // The picture and the button are on the same object: the badge itself is what one taps.
    archive.Needs("Line/Badge", badgeAlertButton);
}

void ClanGotBadgeMessage::OnCreate() {
    Message::OnCreate();
    badgeAlertButton->onClick.Connect(this, [this] { ShowBadge(FeedItem.info); });
}

void ClanGotBadgeMessage::UpdateViews() {
    const CoreBadge* badge = FindBadge(FeedItem.info.badgeId);
    // An unknown badge clears both picture and description, so that nothing of an earlier item
    // stays in the view.
    badgeImage->sprite = badge ? badge->GetMediumIcon(FeedItem.info.level) : nullptr;
    badgeDescriptionText->text = badge ? badge->GetLocalizedDescription(FeedItem.info.level) : "";
}

void PlayerGotBadgeMessage::Describe(engine::Archive& archive) {
    TextMessage::Describe(archive);
    archive.Needs("Bubble/Badge", badgeImage).Needs("Bubble/Badge", badgeAlertButton);
}

void PlayerGotBadgeMessage::OnCreate() {
    TextMessage::OnCreate();
    badgeAlertButton->onClick.Connect(this, [this] {
        // While input is blocked, a tap on the badge does nothing.
        if (!InputBlocked())
            ShowBadge(FeedItem.info);
    });
}

void PlayerGotBadgeMessage::UpdateViews() {
    TextMessage::UpdateViews();
    const CoreBadge* badge = FindBadge(FeedItem.info.badgeId);
    badgeImage->sprite = badge ? badge->GetMediumIcon(FeedItem.info.level) : nullptr;
    // Without a known badge only the picture's object is hidden; the text that TextMessage has set
    // remains.
    badgeImage->Owner()->SetActive(badge != nullptr);
}

void SpendPerkMessage::Describe(engine::Archive& archive) {
    Message::Describe(archive);
    archive.Needs("Facts/Amount", pointsCountText).Needs("Disc/Icon", perkPointIcon).Needs("Line/Button", button);
}

void SpendPerkMessage::OnCreate() {
    Message::OnCreate();
    // The icon comes from the configuration and not from the item, so setting it once is enough.
    perkPointIcon->sprite = ClanCore::Get().Configuration->perksConfig.pointPack.smallIcon;
    button->onClick.Connect(this, [this] { Feed->CommandHandler().OpenClanUpgrades(); });
}

void SpendPerkMessage::UpdateViews() {
    pointsCountText->text = std::to_string(FeedItem.info.availablePoints);
    // The role is asked for at each update, so a change of role shows here only when the entry is
    // next updated.
    button->Owner()->SetActive(ClanCore::Get().State.Is(ClanRole::Moderator));
}

void SpentPerkMessage::Describe(engine::Archive& archive) {
    TextMessage::Describe(archive);
    archive.Needs("Column/Perk", perkView);
}

void SpentPerkMessage::UpdateViews() {
    TextMessage::UpdateViews();
    const auto* storage = ClanCore::Get().Modules.Get<PerksStorage>();
    const foundation::PerkData* perk = storage ? storage->FindById(FeedItem.info.perkId) : nullptr;
    // If the storage is absent or doesn't know the perk, the perk's part is hidden and the entry
    // is only a text.
    perkView->Owner()->SetActive(perk != nullptr);
    if (perk)
        perkView->SetData({FeedItem.info.perkId, FeedItem.info.level}, *perk);
}

void JoinRequestMessage::Describe(engine::Archive& archive) {
    Message::Describe(archive);
    archive.Needs("Line/Yes", acceptButton).Needs("Line/No", denyButton);
}

void JoinRequestMessage::OnCreate() {
    Message::OnCreate();
    // Both handlers get the entry itself and not just its data, which puts SetInteractable within
    // their reach.
    acceptButton->onClick.Connect(this, [this] { Feed->CommandHandler().PlayerAccept(*this); });
    denyButton->onClick.Connect(this, [this] { Feed->CommandHandler().PlayerDeny(*this); });
}

void JoinRequestMessage::SetInteractable(bool on) {
    acceptButton->SetInteractable(on);
    denyButton->SetInteractable(on);
}

void JoinRequestMessage::UpdateViews() {
    // The view may come from an item whose buttons were switched off, so new data switches them on
    // again.
    SetInteractable(true);
    Owner()->Get<PlayerView>()->Show(FeedItem.playerId);
}

void PhotoMessage::Describe(engine::Archive& archive) {
    Message::Describe(archive);
    archive.Needs("Column/Photo", photoButton).Needs("Photo/Picture", picture);
}

void PhotoMessage::OnCreate() {
    Message::OnCreate();
    photoButton->onClick.Connect(this, [this] {
        // Without a picture there is no texture to open, and the tap is ignored.
        if (picture->sprite)
            PhotoController::Open(picture->sprite->texture);
    });
}

void PhotoMessage::UpdateViews() { Owner()->Get<PlayerView>()->Show(FeedItem.playerId); }

}  // namespace framework
