/*
 * Turns a strategy's decisions into touches on the screen of a running battle. Purchases go
 * through Buy, which opens a category and taps a card; orders go through SelectAll, LookAt and
 * TapAt, and the touches at a place end in Press. The touches let the battle go on, so it can end
 * between two steps of one order, which is why IsRunning is asked again before the next touch.
 * Rush and Dabble keep their pace through lastOrder, and Rush remembers its opening purchase in
 * hasFirst.
 */
#include "tests/game/campaign/Commander.h"

#include <vector>

#include "engine/core/Clock.h"
#include "engine/map/Camera.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "engine/probe/VisibleWidgets.h"
#include "game/battle/BattleManager.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/map/MapController.h"
#include "game/players/PlayerController.h"
#include "game/ui/battle/LitButton.h"
#include "game/ui/battle/panel/SpawnPanel.h"
#include "game/ui/battle/panel/SpawnerSlot.h"
#include "game/units/MapObject.h"

namespace game {

using engine::Vec2;

// Makes at most one purchase or castle upgrade and one attack per call, so the caller has to
// repeat it while letting time pass.
void Commander::Rush(const std::string& card) {
    if (!Me().FirstCastle())
        return;
    const bool isFull = Me().CountSquads() >= Me().Shop.MaxCount(CategorySpawnObject::Units);
    // Until the first squad is bought, a card that the present castle still locks leads to
    // RaiseCastle; later only a full army does. The lock is not looked up again once hasFirst is
    // set.
    if (isFull || (!hasFirst && Me().Ages.IsLockedIdUnitByCastle(*Card(card)->ModelData)))
        RaiseCastle();
    else if (Buy("Units", hasFirst ? "Fighter" : card))
        hasFirst = true;
    constexpr double patience = 6;  // seconds between two attacks
    const double now = engine::Clock::Get().Time();
    // After an attack at 10 s, calls at 13 s and 15.9 s end here, and the one at 16 s attacks
    // again.
    if (!BattleManager::IsRunning() || Me().CountSquads() == 0 || now - lastOrder < patience)
        return;
    lastOrder = now;
    Storm();
}

void Commander::Dabble() {
    if (!Me().FirstCastle())
        return;
    constexpr int enoughMines = 2;
    // With no mine or one, a Fighter is bought only if BuildMine fails. From two mines on,
    // BuildMine isn't even called.
    if (Me().GetCountsObject("Cave") >= enoughMines || !BuildMine())
        Buy("Units", "Fighter");
    constexpr double patience = 120;  // seconds between two attacks
    const double now = engine::Clock::Get().Time();
    // Zero means that no call has come yet. Starting the count here delays the first attack: if
    // the first call comes at 5 s, it can't happen before 125 s.
    if (lastOrder == 0)
        lastOrder = now;
    if (!BattleManager::IsRunning() || now - lastOrder < patience)
        return;
    if (const MapObject* prey = Prey())
        Attack(*prey);
}

void Commander::Play(engine::Seconds longest) {
    // Counts rounds, not exact battle time, because the touches in Act take time too. A fraction
    // gives one more round: 2.5 seconds lead to three.
    for (float time = 0; time < longest.count && BattleManager::IsRunning(); ++time) {
        Act();
        stage.Advance(engine::Seconds(1));
    }
}

std::vector<const ModelSpawnMapObject*> Commander::SquadsForSale() const {
    std::vector<const ModelSpawnMapObject*> cards;
    // The cast skips slots whose model is of another kind. The list only borrows the models, it
    // doesn't own them.
    for (const SpawnerSlot* one : Panel().Slots())
        if (const auto* unit = dynamic_cast<const ModelSpawnMapObject*>(one->ModelData);
            unit && unit->categorySpawnObject == CategorySpawnObject::Units && one->IsForSale())
            cards.push_back(unit);
    return cards;
}

void Commander::Call(const ModelSpawnMapObject& squad) { Buy("Units", squad.name); }

bool Commander::Build(CategorySpawnObject kind, Vec2 place) {
    const bool isMine = kind == CategorySpawnObject::Cave;
    // Every kind other than Cave and Warehouse ends up as a GunTower.
    if (!Buy("Buildings", isMine ? "Cave" : kind == CategorySpawnObject::Warehouse ? "Warehouse" : "GunTower"))
        return false;
    // The sign that offers a place for a mine stands above the place.
    const Vec2 sign = isMine ? place + Vec2{0, 0.8f} : place;
    // The view must move first, since TapAt converts the place with the camera's present position.
    LookAt(sign);
    TapAt(sign);
    return true;
}

void Commander::PressCastleUpgrade() {
    Open("Castle");
    // Open may have let time pass, and the battle may have ended meanwhile.
    if (BattleManager::IsRunning())
        finger.Tap("CastleUpgrade");
}

void Commander::SendAll(Vec2 place) {
    SelectAll();
    LookAt(place);
    TapAt(place);
}

// Uses the button "Attack", which battles of the campaign don't have.
void Commander::Storm() {
    SelectAll();
    if (engine::Scenes::Get().FindObject("Orders/Attack"))
        finger.Tap("Orders/Attack");
}

// False means that the screen wasn't touched: there is no battle, no such card, or it isn't for
// sale. True doesn't promise a tap on the card, because the battle may end while the category
// opens.
bool Commander::Buy(const std::string& category, const std::string& card) {
    if (!BattleManager::IsRunning())
        return false;
    const SpawnerSlot* slot = Card(card);
    if (!slot || !slot->IsForSale())
        return false;
    Open(category);
    if (BattleManager::IsRunning())
        finger.Tap("Cards/" + card);
    return true;
}

// Compares the names of the slots' objects, while Call passes the name of a model; both must agree
// for a squad to be found.
const SpawnerSlot* Commander::Card(const std::string& name) const {
    for (const SpawnerSlot* one : Panel().Slots())
        if (one->Owner()->name == name)
            return one;
    return nullptr;
}

void Commander::Open(const std::string& category) {
    if (finger.Find("Categories/" + category).object->Get<LitButton>()->IsLit())
        return;
    finger.Tap("Categories/" + category);
    // Gives the panel time to change before Buy taps one of its cards.
    stage.Advance(engine::Seconds(0.3f));
}

void Commander::SelectAll() {
    // If units are selected, the first tap only deselects them.
    const bool isTwice = Me().Selection.CountSelectedUnit() > 0;
    for (int i = 0; i < (isTwice ? 2 : 1); ++i)
        if (BattleManager::IsRunning() && Me().CountSquads() > 0)  // both may have changed during the first tap
            finger.Tap("SelectAll");
}

void Commander::LookAt(Vec2 place) {
    if (!BattleManager::IsRunning())
        return;
    const engine::Box map = finger.Find("MiniMap/Window/Map").pixels;
    const Vec2 size = MapController::Get()->GetSizeMap();
    // Scales the place to the small map: on a battlefield of 200 x 100, the place (50, 25) lies a
    // quarter of the way along both sides. This relies on (0, 0) of the battlefield lying at
    // map.min.
    Press(map.min + map.size * Vec2{place.x / size.x, place.y / size.y});
    stage.Advance(engine::Seconds(0.6f));  // the view needs a moment to glide there
}

void Commander::TapAt(Vec2 place) {
    if (const engine::Camera* camera = engine::Camera::Main())
        Press(camera->ToScreen(place));
}

void Commander::Press(Vec2 pixels) {
    if (!BattleManager::IsRunning())
        return;
    finger.Press(pixels);
    // The finger stays down for two frames, so that the game sees the touch before it ends; the
    // two frames after the release let it respond before the next one.
    stage.Frames(2);
    finger.Release();
    stage.Frames(2);
}

SpawnPanel& Commander::Panel() const { return *engine::Scenes::Get().Find<SpawnPanel>(); }

}  // namespace game
