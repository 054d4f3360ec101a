/*
 * Shows the profile of one player, the local one or another. OnStart remembers the layout's
 * measures, shows the cached profile at once and then starts LoadPlayer, which replaces it with
 * the loaded one. Both go through UpdateProfile, which can run many times and therefore sets each
 * control anew.
 */
#include "framework/arena/gameserver/PlayerInfoFragment.h"

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/language/Format.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/arena/gameserver/GameServerFeature.h"
#include "framework/arena/gameserver/PlayerFacts.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/arena/gameserver/PredefinedIconView.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/screens/FragmentsSystem.h"
#include "framework/uikit/Slides.h"
#include "framework/views/Icon.h"

namespace framework {

void PlayerInfoFragment::Describe(engine::Archive& archive) {
    PlayerFragment::Describe(archive);
    archive.Needs("Panel", panel)
        .Needs("Panel/Name", nicknameText)
        .Needs("Score/End/Amount", scoreText)
        .Needs("Score/Icon", scoreImage);
    archive.Needs("Country", countryContainer).Needs("Country/Icon", countryImage);
    archive.Needs("Country/End/Amount", countryText).Needs("Since", inGameContainer);
    archive.Needs("Since/End/Amount", inGameText).Needs("Face/Icon", playerIconView).Needs("Face/Frame", playerFrame);
    archive.Needs("Bottom/Submit", submitControl).Needs("Submit/Edit", editButton);
}

void PlayerInfoFragment::OnStart() {
    // These measures must be taken before the first UpdateProfile, which changes the panel's
    // height and can move the row with the date.
    ownHeight = panel->sizeDelta.y;
    countryPlace = countryContainer->position.y;
    inGamePlace = inGameContainer->position.y;
    scoreImage->sprite = QNGC::Feature<CoreDefaultsFeature>()->ScoreIconPack().bigIcon;
    editButton->onClick.Connect(this, [this] { System->ShowPlayerEdit(); });
    submitControl->SetShown(false, true);
    UpdateProfile(PlayerProfileCache::Get().GetCachedPlayer(Subject.playerId));
    Start(LoadPlayer());
}

engine::Task<> PlayerInfoFragment::LoadPlayer() {
    UpdateProfile(*co_await Load<const IPlayerProfile*>(
        "OnPlayerGetFailed", [id = Subject.playerId] { return PlayerProfileCache::Get().GetPlayerAsync(id); }));
}

void PlayerInfoFragment::UpdateProfile(const IPlayerProfile& profile) {
    constexpr float buttonHeight = 120;
    // Nickname() may be empty, so the name comes from the cache, which has a text for that case.
    nicknameText->text = PlayerProfileCache::Get().NickOf(profile.Id());
    scoreText->text = engine::Format("{0:0.}", {profile.Score()});

    const std::string country = profile.Country();
    countryContainer->Owner()->SetActive(!country.empty());
    countryText->text = engine::TextTable::Get().Find(country);
    countryImage->sprite = PlayerFacts::FlagOf(profile);

    // Without a country its row is hidden and the date moves up into the gap. Both places are the
    // remembered ones, so a later profile with a country puts the row back.
    inGameContainer->position.y = country.empty() ? countryPlace : inGamePlace;
    // Hides the row for an unknown date, for which the text below would make no sense.
    inGameContainer->Owner()->SetActive(profile.RegisterDate() > 0);
    inGameText->text = PlayerFacts::InGame(profile);

    playerIconView->SetIcon(profile.Icon());
    playerFrame->sprite =
        engine::Assets::Get().LoadNow<engine::Sprite>(profile.IsLocal() ? "sprites/kit/face_team" : "sprites/kit/face");
    // Computed from the remembered height and not from the current one, or each refresh would
    // shrink the panel further. A height of 700 becomes 580 for other players, however often this
    // runs.
    panel->sizeDelta.y = profile.IsLocal() ? ownHeight : ownHeight - buttonHeight;
    // Editing needs a registered player, because PlayerCore refuses the update of any other.
    submitControl->SetShown(profile.IsLocal() && QNGC::Feature<GameServerFeature>()->PlayerCore.Registered());
}

}  // namespace framework
