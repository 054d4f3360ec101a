#include "game/ui/meta/RatingControllerComponent.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "framework/uikit/scaling/AddressableSprite.h"
#include "framework/views/AddressableSpriteView.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/players/LocalPlayerRts.h"
#include "game/players/PlayerData.h"
#include "game/players/ServerPlayerManager.h"
#include "game/progress/Lessons.h"

namespace game {

void RatingControllerComponent::Describe(engine::Archive& archive) {
    archive.Needs("Face", iconPlayer).Needs("Rating", text).Finds("Name", nameText).Finds("League", iconLeague);
}

void RatingControllerComponent::OnCreate() {
    ServerPlayerManager::Get().OnPlayerInfoUpdate.Connect(this, &RatingControllerComponent::UpdateView);
    if (auto* arena = P::Get().Arena())
        arena->ArenaSynchronized.Connect(this, &RatingControllerComponent::UpdateView);
    engine::TextTable::Get().onChanged.Connect(this, &RatingControllerComponent::UpdateView);
}

// Hides this view during the tutorial, because the button that skips the tutorial takes its place.
void RatingControllerComponent::OnUpdate() {
    if (auto* group = Owner()->Get<engine::CanvasGroup>())
        group->alpha = Lessons::Get().isPlaying ? 0.0f : 1.0f;
}

void RatingControllerComponent::UpdateView() {
    const PlayerData& mine = *PlayerData::GetMyPlayerData();
    iconPlayer->sprite = mine.GetAvatarSprite();
    // The player's league in the running season. If there is no season, or the services haven't answered yet, it is the
    // highest league that he has ever reached.
    const remote::PVPArenaState* standing = framework::PVPArenaFeature::Standing();
    const auto* league = MainGameData::Get().arenaViewConfiguration->GetLeagueViewConfiguration(
        standing ? standing->PlayerLeague : mine.League);
    text->text = league ? std::to_string(mine.Rating()) : "-";  // "-": no services have answered yet
    if (league && iconLeague)
        iconLeague->SetSprite(std::make_shared<framework::AddressableNamedSprite>(league->IconSprite));
    if (nameText)
        nameText->text = mine.ShownName();
}

void RatingControllerComponent::OnClick(engine::PointerEvent&) {
    Lessons::Get().DoWhenTutorAvailable([] { P::Get().Screens()->CoreScreensSystem().OpenClans(); });
}

}  // namespace game
