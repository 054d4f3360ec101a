/*
 * Shows one clan with its texts, emblem and flag, and the buttons that fit the player's relation
 * to it. SetClan picks the data and then runs ShowTexts and ShowButtons, which both read the
 * stored clan. WhyNotJoin decides between the join button and the one that names the hindrance.
 * Nothing here reacts to clicks; the buttons are handed out for others to connect.
 */
#include "framework/clans/screens/info/ClanInfoControllerLandscape.h"

#include <algorithm>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "foundation/DateUtils.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ValidateHelper.h"
#include "framework/clans/screens/info/JoinButtons.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/marketing/referrals/ReferralsFeature.h"
#include "framework/views/CountriesContainer.h"

namespace framework {

void ClanInfoControllerLandscape::Describe(engine::Archive& archive) {
    archive.Needs("Details/Icon", iconView).Needs("Details/Title", clanNameText).Needs("About/Text", clanDescText);
    archive.Needs("About", description);
    archive.Needs("Details/Score/Amount", scoreText).Needs("Details/People/Amount", userAmountText);
    archive.Needs("World/Amount", worldPlaceText).Needs("Details/Country/Amount", localPlaceText);
    archive.Needs("Details/Country/Title", localPlaceCountryText).Needs("Details/Country/Icon", countryFlagImage);
    archive.Needs("Entry/Amount", joinRequirementText).Needs("Age/Amount", createDateText);
    archive.Needs("Details/Private", privacyMarker).Needs("InClan", inClanButtonsContainer);
    archive.Needs("InClan/Edit", editButton).Needs("InClan/Invite", inviteButton).Needs("InClan/Exit", exitButton);
    archive.Needs("Details/Cancel", joinCancelContainer).Needs("Details/Cancel/Button", joinCancelButton);
    archive.Needs("Details/Join", joinButtonController).Needs("Details/Engaged", engagedButton);
}

// For the player's own clan, the state has the most recent data.
void ClanInfoControllerLandscape::SetClan(ClanPtr next) {
    // next must not be null, as its Id is read first. It is moved only if the clan isn't the
    // player's own.
    const clans::IState& state = ClanCore::Get().State;
    clan = state.IsUserClan(next->Id) ? state.OwnClan() : std::move(next);
    ShowTexts();
    ShowButtons();
}

void ClanInfoControllerLandscape::ShowTexts() {
    const engine::TextTable& texts = engine::TextTable::Get();
    // Cuts off the fraction: 1250.9 is shown as 1250.
    const auto number = [](double value) { return std::to_string(static_cast<std::int64_t>(value)); };
    iconView->sprite = ClanCore::Get().IconOf(*clan).bigIcon;
    clanNameText->text = clan->Title;
    clanDescText->text = clan->Description;
    description->SetActive(!clan->Description.empty());
    scoreText->text = number(clan->Score);
    joinRequirementText->text = number(clan->JoinRequirement);
    userAmountText->text = std::to_string(clan->Amount) + "/" + std::to_string(clan->Capacity);
    worldPlaceText->text = ValidateHelper::PlaceToString(clan->WorldPlace);
    localPlaceText->text = ValidateHelper::PlaceToString(clan->LocalPlace);
    localPlaceCountryText->text = texts.Find(ValidateHelper::ValidateCountry(clan->Country));
    countryFlagImage->sprite =
        engine::Assets::Get().LoadNow<CountriesContainer>("records/Countries")->Flag(clan->Country);
    // An age below 60 seconds is raised to 60. This also covers a creation time ahead of the
    // clock, which would give a negative age.
    const foundation::TimedMessage age = foundation::DateUtils::SecondsToTimedMessage(
        static_cast<double>(std::max<std::int64_t>(TimeModule::ActualTime() - clan->CreateUtcDate, 60)));
    createDateText->text = texts.Find(age.key, {age.valueCount});
    privacyMarker->SetActive(!clan->IsPublic);
}

// A full clan is reported as such even if the score is too low as well. A score equal to the
// requirement is enough: with 3000 needed, 3000 gives None and 2999 gives TooFewCups.
ClanInfoControllerLandscape::Hindrance ClanInfoControllerLandscape::WhyNotJoin(const Clan& clan) {
    if (clan.Amount >= clan.Capacity)
        return Hindrance::FullHouse;
    const auto score = static_cast<double>(ClanCore::Get().Game().Score());
    return clan.JoinRequirement > score ? Hindrance::TooFewCups : Hindrance::None;
}

void ClanInfoControllerLandscape::ShowButtons() {
    const clans::IState& state = ClanCore::Get().State;
    // Also true for a clan that the player has only asked to join. The role tells the two apart:
    // members get the buttons of the clan, the others the one to cancel the request.
    const bool isOwn = state.IsUserInClan() && state.IsUserClan(clan->Id);
    const Hindrance hindrance = WhyNotJoin(*clan);
    inClanButtonsContainer->SetActive(isOwn && state.Is(ClanRole::Member));
    // The invite and edit buttons lie below inClanButtonsContainer, so what is set here shows only
    // while that container is active.
    inviteButton->Owner()->SetActive(QNGC::Feature<ReferralsFeature>() != nullptr);
    editButton->Owner()->SetActive(state.Is(ClanRole::Moderator));
    joinCancelContainer->SetActive(isOwn && !state.Is(ClanRole::Member));
    // For another clan, exactly one of the join and the engaged button is active; for the player's
    // own, neither is.
    joinButtonController->Owner()->SetActive(!isOwn && hindrance == Hindrance::None);
    joinButtonController->SetDataFromClan(*clan);
    engagedButton->Owner()->SetActive(!isOwn && hindrance != Hindrance::None);
    // The second branch also runs when there is no hindrance, but the engaged button is hidden
    // then.
    if (hindrance == Hindrance::FullHouse)
        engagedButton->SetBlockedByUserAmount();
    else
        engagedButton->SetBlockedByScore(clan->JoinRequirement);
}

}  // namespace framework
