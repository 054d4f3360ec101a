/*
 * Connects each state of the bot to the shared root state and gives it the means to handle money.
 * OnEnter must run before Root() or Player() is used.
 */
#include "game/ai/bots/PvpState.h"

#include "engine/base/Error.h"
#include "engine/core/Waits.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerControllerAI.h"
#include "game/players/WaitWhenMoneyEnough.h"

namespace game {

void PvpState::OnEnter(engine::Object& gameObject) {
    root = dynamic_cast<PvpRootState*>(RootStateAi);
    if (!root)
        throw engine::Error("the state " + Name + " needs a graph with the rootClass PvpRootState");
    if (!root->PlayerControllerAI)
        root->PlayerControllerAI = dynamic_cast<PlayerControllerAI*>(GetCachePlayer(gameObject));
}

engine::Task<> PvpState::UpdateState(engine::Object&) {
    co_await Act();
    // Even an action that ends at once takes a frame.
    co_await engine::NextFrame();
}

engine::Task<> PvpState::SaveUp(std::int64_t price, bool isCheckCavePresent) {
    return WaitWhenMoneyEnough(&Player(), static_cast<int>(price), isCheckCavePresent);
}

// With 500 gold, a price of 200 and 150 left in its own mines, the bot keeps 450, enough for a
// mine at 400. The question matters only while a free site allows building. Sites occupied by
// other players add nothing.
bool PvpState::CanSpare(std::int64_t price) const {
    const ModelSpawnMapObject* mine = PlayerControllerAI::FindCard(CategorySpawnObject::Cave);
    std::int64_t left = Player().GetMoneyPlayer().ToLong() - price;
    bool isMoreToDig = false;
    for (const PlaceForCave* site : Player().FindObjectsInPreSpawned<PlaceForCave>())
        if (const MapObject* occupant = site->Occupant(); !occupant)
            isMoreToDig |= site->IsBuildAllowed();
        else if (occupant->PlayerId == Player().PlayerId())
            left += site->CurrentCapacity();
    return !mine || !isMoreToDig || Root().IsBuildingAttacked() || left >= Player().Shop.PriceOf(*mine);
}

}  // namespace game
