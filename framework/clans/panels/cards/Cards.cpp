/*
 * Gives the cards in the row their actions. BaseCard turns a toggle into a button and passes taps
 * to OnClick, where most cards open a page through the FragmentsSystem, which must be injected
 * before the first tap. Some cards also put a count on their mark or hide themselves by the
 * configuration. Subclasses with their own OnStart call BaseCard's first, or taps would not reach
 * them.
 */
#include "framework/clans/panels/cards/Cards.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Toggle.h"
#include "foundation/Logger.h"
#include "foundation/NativeUtils.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/panels/cards/CardActivityMark.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/games/GameButton.h"
#include "framework/marketing/games/QNGamesFeature.h"
#include "framework/marketing/referrals/ReferralsFeature.h"
#include "framework/screens/FragmentsSystem.h"

namespace framework {

// A card looks like a tab, but does not stay pressed.
void BaseCard::OnStart() {
    auto* button = Owner()->Get<engine::Toggle>();
    button->onChanged.Connect(this, [this, button](bool on) {
        // Ignores the change back to off, so that one tap means one OnClick.
        if (!on)
            return;
        button->SetOn(false, false);
        OnClick();
    });
}

CardActivityMark* BaseCard::Mark() const { return Owner()->Get<CardActivityMark>(); }

void ClansCard::OnStart() {
    BaseCard::OnStart();
    ClanCore::Get().State.OnClanChanged.Connect(this, &ClansCard::CheckForUpdates);
    CheckForUpdates();
}

// The mark is used without a null check, so this card's object needs a CardActivityMark.
void ClansCard::CheckForUpdates() { Mark()->SetEventsCount(ClanCore::Get().State.IsUserInClan() ? 0 : 1); }
void ClansCard::OnClick() { System().ShowClanTop(TopTargetType::Clans, TopType::Local); }

void FriendsCard::OnStart() {
    BaseCard::OnStart();
    CheckForUpdates();
}

void FriendsCard::CheckForUpdates() { Start(Count()); }

engine::Task<> FriendsCard::Count() {
    auto* referrals = QNGC::Feature<ReferralsFeature>();
    if (!referrals)
        co_return;
    // Asks for the rewards from invited friends. The mark counts those not taken yet, and a failed
    // request clears it to 0.
    const auto friends = co_await referrals->Referrals().LoadRewardInformation(ClanCore::Get().PlayerId());
    Mark()->SetEventsCount(friends.Success() ? friends.Result()->NotTakenCount() : 0);
}

void FriendsCard::OnClick() { System().ShowInvites(); }

void SupportCard::OnClick() { System().ShowSupport(); }

void AllGamesCard::OnClick() { System().ShowGames(); }

void AppStoreCard::OnStart() {
    BaseCard::OnStart();
    // The card is set up first and then shown or hidden by the configuration, which is read just
    // once, at the start.
    Owner()->SetActive(ClanCore::Get().Configuration->appStoreEnabled);
}

void AppStoreCard::OnClick() { foundation::NativeUtils::OpenStore(QNGC::Feature<CoreDefaultsFeature>()->DevStoreId()); }

void MissingCard::OnStart() {
    BaseCard::OnStart();
    Owner()->SetActive(false);
}

void MissingCard::OnClick() { foundation::Logger::Log("Cards", "Not supported yet."); }

void GPlayAchievementsCard::OnStart() {
    // Calls BaseCard's start and passes over MissingCard's, which would hide the card, so that the
    // configuration alone decides.
    BaseCard::OnStart();
    Owner()->SetActive(ClanCore::Get().Configuration->gplayEnabled);
}

void GameCard::Describe(engine::Archive& archive) {
    archive.Needs("Title", title).Needs("Icon", icon).Needs("Busy", loader);
}

void GameCard::SetData(const BannerData& banner, QNGamesFeature& games) {
    // Keeps a copy, because Load and OnClick need the banner after this call has returned.
    bannerData = banner;
    title->text = banner.name;
    // A banner that isn't old counts as one piece of news until the card is tapped.
    Mark()->SetEventsCount(banner.IsOld() ? 0 : 1);
    Start(Load(games));
}

engine::Task<> GameCard::Load(QNGamesFeature& games) {
    // The loader stands in for the icon while the banner's picture loads.
    icon->Owner()->SetActive(false);
    loader->SetActive(true);
    const auto texture = co_await games.LoadBanner(bannerData);
    if (texture.Success())
        ShowTexture(*icon, texture.Result());
    // Runs after a failure too, so the loader can't stay up. The icon then comes back with the
    // picture it had before.
    loader->SetActive(false);
    icon->Owner()->SetActive(true);
}

void GameCard::OnClick() {
    // The tap makes the banner old and clears the mark before the store opens.
    bannerData.SetOld();
    Mark()->SetEventsCount(0);
    foundation::NativeUtils::OpenApplicationStore(bannerData.link);
}

}  // namespace framework
