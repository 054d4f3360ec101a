/*
 * Reads a banner's fields and keeps the mark of a tap in the device's preferences, not in the
 * banner. Banners with the same urlScheme therefore share one mark.
 */
#include "framework/marketing/games/BannerData.h"

#include "engine/base/Archive.h"
#include "engine/data/Preferences.h"

namespace framework {

void BannerData::Describe(engine::Archive& archive) {
    // These names must match the incoming data letter for letter, "url_shema" included.
    archive("banner_id", bannerId)("img", imagePath)("link", link)("name", name)("url_shema", urlScheme);
}

std::string BannerData::SeenKey() const { return "seen_game_" + urlScheme; }

bool BannerData::IsOld() const { return engine::Preferences::Get().GetInt(SeenKey()) == 1; }

void BannerData::SetOld() const {
    engine::Preferences::Get().Set(SeenKey(), 1);
    engine::Preferences::Get().Flush();
}

}  // namespace framework
