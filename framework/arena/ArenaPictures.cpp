#include "framework/arena/ArenaPictures.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Object.h"
#include "engine/picture/Sprite.h"
#include "framework/arena/IPVPArenaViewConfiguration.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/core/QNGC.h"

namespace framework::ArenaPictures {

void Show(engine::Image& image, const std::string& address) {
    image.Owner()->SetActive(!address.empty());
    if (!address.empty())
        image.sprite = engine::Assets::Get().LoadNow<engine::Sprite>(address);
}

void ShowLeague(engine::Image& image, int league, bool isBig) {
    const auto* look = QNGC::Feature<PVPArenaFeature>()->ViewConfiguration().GetLeagueViewConfiguration(league);
    Show(image, !look ? std::string() : isBig && !look->BigIconSprite.empty() ? look->BigIconSprite : look->IconSprite);
}

void ShowSeason(engine::Image& image, int season) {
    const auto* look = QNGC::Feature<PVPArenaFeature>()->ViewConfiguration().GetSeasonViewConfiguration(season);
    Show(image, look ? look->Sprite : std::string());
}

void ShowPoints(engine::Image& image) { Show(image, QNGC::Feature<PVPArenaFeature>()->ViewConfiguration().PointsIcon); }

}  // namespace framework::ArenaPictures
