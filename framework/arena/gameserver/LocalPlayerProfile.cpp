/*
 * Answers questions about the local player by asking the game's adapter anew on each call, so a
 * changed name or score shows at once and nothing has to be refreshed. Only the id comes from the
 * core feature itself, and a copy of it is kept here.
 */
#include "framework/arena/gameserver/LocalPlayerProfile.h"

#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/views/Icon.h"

namespace framework {

// The feature and its adapter must exist before a getter that uses this is called. Id() doesn't go
// through here and returns an empty text without the feature.
const IGameAdapter& LocalPlayerProfile::Game() { return *QNGC::Feature<CoreDefaultsFeature>()->GameAdapter(); }

const std::string& LocalPlayerProfile::Id() const {
    const auto* core = QNGC::Feature<CoreDefaultsFeature>();
    // The result refers to the member, so a later call can change the text behind a reference that
    // a caller still holds.
    return id = core ? core->PlayerId() : std::string();
}

std::string LocalPlayerProfile::Nickname() const { return Game().Nickname(); }
std::int64_t LocalPlayerProfile::RegisterDate() const { return Game().StartGameDate(); }
// The interface wants a double, which holds whole numbers exactly up to 2^53.
double LocalPlayerProfile::Score() const { return static_cast<double>(Game().Score()); }
double LocalPlayerProfile::WeeklyScore() const { return static_cast<double>(Game().WeeklyScore()); }
std::string LocalPlayerProfile::Country() const { return Game().Country(); }
std::int64_t LocalPlayerProfile::League() const { return Game().League(); }
std::shared_ptr<const Icon> LocalPlayerProfile::Icon() const {
    return framework::Icon::UpdateIcon(nullptr, Game().Icon());
}
bool LocalPlayerProfile::HasSubscription() const { return Game().HasSubscription(); }
std::string LocalPlayerProfile::SubscriptionId() const { return Game().SubscriptionId(); }
std::int64_t LocalPlayerProfile::Spheres() const { return Game().Spheres(); }
std::int64_t LocalPlayerProfile::WeeklySpheres() const { return Game().WeeklySpheres(); }
std::string LocalPlayerProfile::ClanJoinToken() const { return Game().ClanJoinToken(); }
const std::optional<ActiveBadge>& LocalPlayerProfile::ActiveBadge() const { return Game().ActiveBadge(); }
const std::map<std::string, PlayerBadge>& LocalPlayerProfile::UnlockedBadges() const { return Game().UnlockedBadges(); }

}  // namespace framework
