#include "framework/clans/chat/clan/ClanNewsMessages.h"

#include <array>
#include <exception>

#include "engine/base/Classes.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/data/AnswerReader.h"
#include "engine/data/Log.h"
#include "engine/language/Format.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/PlayerView.h"
#include "framework/clans/badges/BadgeAlert.h"
#include "framework/clans/badges/BadgesStorage.h"
#include "framework/clans/chat/messages/TextMessage.h"
#include "framework/clans/chat/shared/BaseFeedController.h"
#include "framework/clans/chat/shared/ChatCommandHandler.h"
#include "framework/clans/chat/text/EmojiText.h"
#include "framework/clans/panels/perks/PerkView.h"
#include "framework/clans/panels/widgets/PhotoController.h"
#include "framework/clans/perks/PerksStorage.h"
#include "framework/core/QNGC.h"

namespace framework {

using engine::Archive;
using engine::Button;
using engine::Image;
using engine::Ref;
using engine::Text;

// Finds a clan's or a player's badge. Null if this release of the game doesn't have it.
static const CoreBadge* FindBadge(const std::string& id) {
    for (const auto& module : ClanCore::Get().Modules)
        if (const auto* storage = dynamic_cast<const BadgesStorage*>(module.get()))
            if (const CoreBadge* badge = storage->FindGameBadgeById(id))
                return badge;
    return nullptr;
}

template <class Alert>
static void ShowBadge(const remote::ClanChatFeedInfo& news) {
    if (const CoreBadge* badge = FindBadge(news.badgeId))
        QNGC::Feature<AlertsFeature>()->AddAlert(std::make_shared<Alert>(
            badge->GetLargeIcon(news.level), badge->GetLocalizedDescription(news.level), false));
}

class AdministrationMessage : public Message {
    void Describe(Archive& archive) override {
        Message::Describe(archive);
        archive.Needs("Facts/Text", message);
    }
    void UpdateViews() override { message->SetText(FeedItem.info.message); }

    Ref<EmojiText> message;
};

// The three best members of a week.
class NewLeaderMessage : public Message {
    void Describe(Archive& archive) override {
        Message::Describe(archive);
        for (std::size_t i = 0; i < users.size(); ++i)
            archive.Needs("User" + std::to_string(i + 1), users[i]);
    }
    void OnCreate() override {
        Message::OnCreate();
        for (std::size_t i = 0; i < users.size(); ++i)
            users[i]->onClick.Connect(this, [this, i] {
                Feed->CommandHandler().OpenPlayerProfile(scores.at(i).id, ClanCore::Get().State.OwnClan());
            });
    }
    void UpdateViews() override {
        scores.clear();
        try {
            engine::AnswerReader(FeedItem.info.playerScores, "player_top").Any(scores);
        } catch (const std::exception&) {
            engine::ReportException("NewLeaderMessage");
        }
        for (std::size_t i = 0; i < users.size(); ++i) {
            engine::Object* row = users[i]->Owner();
            row->SetActive(i < scores.size());
            if (i >= scores.size())
                continue;
            row->Get<PlayerView>()->Show(scores[i].id);
            for (Text* text : row->GetBelow<Text>())
                if (text->Owner()->name == "Amount")
                    text->text = engine::Format("{0}", {scores[i].score});
        }
    }

    std::array<Ref<Button>, 3> users;
    std::vector<remote::PlayerScore> scores;
};

class ClanGotBadgeMessage : public Message {
    void Describe(Archive& archive) override {
        Message::Describe(archive);
        archive.Needs("Line/Badge", badgeImage).Needs("Facts/Text", badgeDescriptionText);
        archive.Needs("Line/Badge", badgeAlertButton);
    }
    void OnCreate() override {
        Message::OnCreate();
        badgeAlertButton->onClick.Connect(this, [this] { ShowBadge<ClanBadgeAlert>(FeedItem.info); });
    }
    void UpdateViews() override {
        const CoreBadge* badge = FindBadge(FeedItem.info.badgeId);
        badgeImage->sprite = badge ? badge->GetMediumIcon(FeedItem.info.level) : nullptr;
        badgeDescriptionText->text = badge ? badge->GetLocalizedDescription(FeedItem.info.level) : "";
    }

    Ref<Image> badgeImage;
    Ref<Text> badgeDescriptionText;
    Ref<Button> badgeAlertButton;
};

class PlayerGotBadgeMessage : public TextMessage {
    void Describe(Archive& archive) override {
        TextMessage::Describe(archive);
        archive.Needs("Bubble/Badge", badgeImage).Needs("Bubble/Badge", badgeAlertButton);
    }
    void OnCreate() override {
        TextMessage::OnCreate();
        badgeAlertButton->onClick.Connect(this, [this] {
            if (!InputBlocked())
                ShowBadge<PlayerBadgeAlert>(FeedItem.info);
        });
    }
    void UpdateViews() override {
        TextMessage::UpdateViews();
        const CoreBadge* badge = FindBadge(FeedItem.info.badgeId);
        badgeImage->sprite = badge ? badge->GetMediumIcon(FeedItem.info.level) : nullptr;
        badgeImage->Owner()->SetActive(badge != nullptr);
    }

    Ref<Image> badgeImage;
    Ref<Button> badgeAlertButton;
};

// The clan has points to spend on perks.
class SpendPerkMessage : public Message {
    void Describe(Archive& archive) override {
        Message::Describe(archive);
        archive.Needs("Facts/Amount", pointsCountText).Needs("Disc/Icon", perkPointIcon).Needs("Line/Button", button);
    }
    void OnCreate() override {
        Message::OnCreate();
        perkPointIcon->sprite = ClanCore::Get().Configuration->perksConfig.pointPack.smallIcon;
        button->onClick.Connect(this, [this] { Feed->CommandHandler().OpenClanUpgrades(); });
    }
    void UpdateViews() override {
        pointsCountText->text = std::to_string(FeedItem.info.availablePoints);
        button->Owner()->SetActive(ClanCore::Get().State.Is(ClanRole::Moderator));
    }

    Ref<Text> pointsCountText;
    Ref<Image> perkPointIcon;
    Ref<Button> button;
};

// A member has spent the clan's points on a perk.
class SpentPerkMessage : public TextMessage {
    void Describe(Archive& archive) override {
        TextMessage::Describe(archive);
        archive.Needs("Column/Perk", perkView);
    }
    void UpdateViews() override {
        TextMessage::UpdateViews();
        const auto* storage = ClanCore::Get().Modules.Get<PerksStorage>();
        const foundation::PerkData* perk = storage ? storage->FindById(FeedItem.info.perkId) : nullptr;
        perkView->Owner()->SetActive(perk != nullptr);
        if (perk)
            perkView->SetData({FeedItem.info.perkId, FeedItem.info.level}, *perk);
    }

    Ref<PerkView> perkView;
};

class RatingRiseMessage : public Message {
    void UpdateViews() override {}
};

class PhotoMessage : public Message {
    void Describe(Archive& archive) override {
        Message::Describe(archive);
        archive.Needs("Column/Photo", photoButton).Needs("Photo/Picture", picture);
    }
    void OnCreate() override {
        Message::OnCreate();
        photoButton->onClick.Connect(this, [this] {
            if (picture->sprite)
                PhotoController::Open(picture->sprite->texture);
        });
    }
    void UpdateViews() override { Owner()->Get<PlayerView>()->Show(FeedItem.playerId); }

    Ref<Button> photoButton;
    Ref<Image> picture;
};

void RegisterClanNews() {
    engine::Classes::Get()
        .Add<AdministrationMessage, ClanGotBadgeMessage, NewLeaderMessage, PhotoMessage, PlayerGotBadgeMessage,
             RatingRiseMessage, SpendPerkMessage, SpentPerkMessage>();
}

}  // namespace framework
