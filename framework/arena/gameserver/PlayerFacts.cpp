/*
 * Turns a player's registration date and country into what a page can show: a translated duration
 * and a flag.
 */
#include "framework/arena/gameserver/PlayerFacts.h"

#include <algorithm>

#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "foundation/DateUtils.h"
#include "framework/arena/gameserver/GameServerFeature.h"
#include "framework/arena/gameserver/IPlayerProfile.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/views/CountriesContainer.h"

namespace framework::PlayerFacts {

std::string InGame(const IPlayerProfile& player) {
    constexpr std::int64_t aMinute = 61;  // in seconds; the shortest time that is shown, also for newer players
    // A player who registered 10 seconds ago counts as 61 seconds old, and so does one whose date
    // lies in the future. An unknown date of 0 would give a span of decades, so callers must check
    // the date first.
    const foundation::TimedMessage since = foundation::DateUtils::SecondsToTimedMessage(
        static_cast<double>(std::max(aMinute, TimeModule::ActualTime() - player.RegisterDate())));
    return engine::TextTable::Get().Find(since.key, {since.valueCount});
}

std::shared_ptr<const engine::Sprite> FlagOf(const IPlayerProfile& player) {
    const std::string country = player.Country();
    const auto& countries = QNGC::Feature<GameServerFeature>()->PlayerCore.ProfileConfiguration.countries;
    // Null covers both a missing list of countries and a code that the list doesn't contain, such
    // as an empty one.
    return countries && countries->GetCountryIndex(country) >= 0 ? countries->Flag(country) : nullptr;
}

}  // namespace framework::PlayerFacts
