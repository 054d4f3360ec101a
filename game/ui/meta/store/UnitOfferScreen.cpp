/*
 * Fills an offer screen with the unit that the offer contains. OfferScreen::OnStart calls Show
 * once it has found the reward.
 */
#include "game/ui/meta/store/UnitOfferScreen.h"

#include "engine/base/Archive.h"
#include "engine/objects/Pick.h"
#include "game/data/MainGameData.h"
#include "game/ui/meta/store/UnitView.h"

namespace game {

void UnitOfferScreen::Describe(engine::Archive& archive) {
    OfferScreen::Describe(archive);
    archive.Needs("Content", unit);
}

void UnitOfferScreen::Show(const RtsOfferReward& reward) {
    // The return ends the search at the first unit whose id has a model. If there is none, the
    // view stays unfilled.
    for (const RtsOfferReward::Reward& one : RewardsOf(reward, RtsOfferReward::Type::Unit))
        if (const ModelSpawnMapObject* model = MainGameData::Get().FindUnitOrBuildingModelById(one.id))
            return unit->Show(*model, one.count);
}

}  // namespace game
