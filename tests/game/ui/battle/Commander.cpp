/*
 * Plays a battle for the local player by pressing on-screen controls, much as a person would. Each
 * thought spends money first and then directs the army. Decisions read the game state directly,
 * but they are carried out through finger, while stage lets battle time pass. Since that time can
 * end the battle or destroy objects, IsRunning and some pointers are checked again between steps.
 */
#include "tests/game/ui/battle/Commander.h"

#include <algorithm>
#include <string>
#include <vector>

#include "engine/core/Clock.h"
#include "engine/map/Camera.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "engine/probe/VisibleWidgets.h"
#include "game/data/CastleAgesModel.h"
#include "game/data/ModelSpawnMapObject.h"
#include "game/flow/BattleManager.h"
#include "game/flow/Member.h"
#include "game/map/MapController.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerController.h"
#include "game/ui/battle/LitButton.h"
#include "game/ui/battle/SpawnPanel.h"
#include "game/ui/battle/SpawnerSlot.h"
#include "game/units/fight/FightUnit.h"

namespace game {

using engine::Vec2;

namespace {

constexpr int enoughWorkers = 3, tooFewSquads = 2, enoughAtHome = 3;
constexpr float betweenThoughts = 1;  // seconds
constexpr float beforeIt = 7;         // where an army gathers at the enemy's castle

}  // namespace

// Only the pauses between thoughts count towards the limit: 3 seconds gives thoughts at 0, 1 and
// 2. Waits inside Open, LookAt and Press come on top.
void Commander::Play(engine::Seconds longest) {
    for (float time = 0; time < longest.count && BattleManager::IsRunning(); time += betweenThoughts) {
        Spend();
        if (BattleManager::IsRunning())
            Lead();
        stage.Advance(engine::Seconds(betweenThoughts));
    }
}

// The order is the priority: mine, workers, castle, then units. An early return keeps the money
// from going to anything lower.
void Commander::Spend() {
    if (BuildMine())
        return;
    if (Me().GetCountsObject("Cave") > 0 && Me().GetCountsObject("Worker") < enoughWorkers)
        Buy("Castle", "Worker");
    if (!BattleManager::IsRunning())
        return;  // it may end under his finger
    // With three squads and a castle still at level 0, unit buying stops until the upgrade is
    // affordable. With two, it goes on.
    const bool isSafe = Me().CountSquads() >= enoughAtHome;
    if (RaiseCastle() || (isSafe && Me().CastleLevel() == 0))
        return;  // he saves for it
    for (const char* unit : {"Archer", "Fighter"})
        Buy("Units", unit);
}

bool Commander::RaiseCastle() {
    const CastleAgesModel* next = Me().Ages.TryGetNextCastleUpgrade();
    if (!next || Me().Ages.IsUpgrading() || Me().GetMoneyPlayer() < next->PriceUpgrade)
        return false;
    Open("Castle");
    if (BattleManager::IsRunning())
        finger.Tap("CastleUpgrade");
    return true;
}

void Commander::Open(const std::string& category) {
    if (finger.Find("Categories/" + category).object->Get<LitButton>()->IsLit())
        return;
    finger.Tap("Categories/" + category);
    // Time passes here, so callers must ask IsRunning again before they tap what the category
    // shows.
    stage.Advance(engine::Seconds(0.3f));
}

// True means the card was for sale and was tried, not that the purchase went through.
bool Commander::Buy(const std::string& category, const std::string& card) {
    if (!BattleManager::IsRunning())
        return false;
    const SpawnerSlot* slot = nullptr;
    for (const SpawnerSlot* one : Panel().Slots())
        if (one->Owner()->name == card)
            slot = one;
    if (!slot || !slot->IsForSale())
        return false;
    Open(category);
    if (BattleManager::IsRunning())
        finger.Tap("Cards/" + card);
    return true;
}

// Where somebody of his has been, and has a worker for it.
bool Commander::BuildMine() {
    if (Me().GetCountsObject("Cave") > 0 || Me().GetCountsObject("Worker") == 0 || !Me().Shop.Preparations().empty())
        return false;
    const auto sites = Me().FindObjectsInPreSpawned<PlaceForCave>();
    const Vec2 home = Me().FirstCastle()->Position();
    const auto site = std::ranges::min_element(
        sites, {}, [home](const PlaceForCave* one) { return engine::Distance(one->Position(), home); });
    // An empty list yields end(), which must not be dereferenced.
    if (site == sites.end())
        return false;
    const Vec2 place = (*site)->Position();
    // An unseen site can't be built on yet, so the army is sent near it first. Returning false
    // lets Spend buy other things meanwhile.
    if (!Me().InViewArea(place)) {
        SelectAll();
        LookAt(place);
        TapAt(place - Vec2{0, 3});
        return false;
    }
    if (!Buy("Buildings", "Cave"))
        return false;
    LookAt(place);
    TapAt(place + Vec2{0, 0.8f});  // the sign stands on it
    return true;
}

void Commander::Lead() {
    const int squads = Me().CountSquads();
    // Two thresholds stop the army from wavering. If MaxCount is 8, an attack starts at 7 squads,
    // continues down to 3, ends at 2 and needs 7 again.
    isAttacking = isAttacking ? squads > tooFewSquads
                              : Me().CastleLevel() > 0 && squads >= Me().Shop.MaxCount(CategorySpawnObject::Units) - 1;
    // Held as a Ref because LookAt lets time pass, and the castle may be gone when it is tested
    // again below.
    const engine::Ref<const MapObject> castle = EnemyCastle();
    if (!isAttacking || !castle)
        return;
    constexpr double patience = 6;  // seconds: who is sent anew all the time never strikes
    const double now = engine::Clock::Get().Time();
    if (now - lastOrder < patience)
        return;
    lastOrder = now;
    SelectAll();
    const Vec2 place = castle->Position();
    LookAt(place);
    if (!castle)
        return;  // it fell meanwhile
    // A guarded castle at x = 40 gets a tap at x = 33, so the army gathers short of it.
    TapAt(IsGuarded(*castle) ? place - Vec2{beforeIt, 0} : place + Vec2{0, 1});
}

// Then its guards come first: who is sent to the castle minds nobody else.
bool Commander::IsGuarded(const MapObject& castle) {
    constexpr float around = 12;
    std::vector<MapObject*> near;
    castle.AttachedPlayerController->Grid().Collect(castle.Position(), around, near);
    // The cast gives null for anything that isn't a FightUnit, so buildings nearby don't count as
    // guards.
    return std::ranges::any_of(near, [](const MapObject* one) { return dynamic_cast<const FightUnit*>(one); });
}

void Commander::SelectAll() {
    // With units already selected, the first tap is meant to clear them so that the second selects
    // everyone.
    if (Me().Selection.CountSelectedUnit() > 0)
        finger.Tap("SelectAll");
    finger.Tap("SelectAll");
}

void Commander::LookAt(Vec2 place) {
    const engine::Box map = finger.Find("MiniMap/Window/Map").pixels;
    const Vec2 size = MapController::Get()->GetSizeMap();
    // Scales a map position to the widget: (50, 20) on a 100 by 80 map lands at (0.5, 0.25) of its
    // size.
    Press(map.min + map.size * Vec2{place.x / size.x, place.y / size.y});
    stage.Advance(engine::Seconds(0.6f));  // the view glides there
}

// Converts with the camera as it stands now, so LookAt has to come first.
void Commander::TapAt(Vec2 place) {
    if (const engine::Camera* camera = engine::Camera::Main())
        Press(camera->ToScreen(place));
}

void Commander::Press(Vec2 pixels) {
    if (!BattleManager::IsRunning())
        return;
    finger.Press(pixels);
    // Frames must run between press and release, so that the game sees them as separate events.
    stage.Frames(2);
    finger.Release();
    stage.Frames(2);
}

SpawnPanel& Commander::Panel() const { return *engine::Scenes::Get().Find<SpawnPanel>(); }
PlayerController& Commander::Me() const { return *BattleManager::ThisPlayerController(); }

// Skips enemies whose castle is missing or has no health left. Null makes Lead give no order.
const MapObject* Commander::EnemyCastle() const {
    for (const Member* enemy : BattleManager::GetEnemyPlayers(*Me().Member, false))
        if (const MapObject* castle = enemy->PlayerController->FirstCastle(); castle && castle->Health.Hp > 0)
            return castle;
    return nullptr;
}

}  // namespace game
