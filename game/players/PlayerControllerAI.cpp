/*
 * Runs a side of the battle without human input. At start it books the starting gold and, if the
 * side has a usable state graph, launches a coroutine that attaches an FsmAgent once the battle
 * runs and pauses it at the end. The remaining methods are building blocks for decisions: they
 * pick cards, sites, workers, units and positions, and the pickers that return pointers give null
 * when nothing fits. Mine sites share one list, which is filled on first use, and discovery moves
 * forward when one of the two site finders is called.
 */
#include "game/players/PlayerControllerAI.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <numeric>

#include "engine/base/Classes.h"
#include "engine/base/Random.h"
#include "engine/canvas/Text.h"
#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "game/ai/FsmAgent.h"
#include "game/battle/BattleInitializer.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/common/GameMessages.h"
#include "game/common/P.h"
#include "game/common/RandomExtension.h"
#include "game/data/Config.h"
#include "game/data/FsmData.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/map/MapController.h"
#include "game/map/places/PlaceForCave.h"
#include "game/map/places/PlaceForUnit.h"
#include "game/players/PlayerData.h"
#include "game/progress/Saves.h"
#include "game/units/MapObject.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"
#include "game/units/worker/Worker.h"

namespace game {

namespace {

// Stands in for a money check and approves any price, so levels granted before the battle don't
// depend on the side's gold.
bool ForFree(std::int64_t, std::int64_t) { return true; }

}  // namespace

void PlayerControllerAI::OnInitialize() {
    Saves::Get().PutFloat(FsmAgentStart, static_cast<float>(engine::Clock::Get().Time()));
    AddMoney(BattleManager::CastleConfig().StartMoneyAI);
    // The display is optional: without such an object in the scene, no task is started for it.
    if (const engine::Object* display = engine::Scenes::Get().FindObject("d$money2"))
        Start(UpdateViewMoney(display->Get<engine::Text>()));
    if (!Thinks())
        return;
    // Range leaves out its upper end for whole numbers, hence the + 1: limits of 2 and 5 give 2,
    // 3, 4 or 5. BotFsmData can be read without a check here because Thinks has just confirmed it.
    BonusRandomMoney = engine::Random::Get().Range(Member->BotFsmData->ironBonusCpuHardMin, MostBonusMoney() + 1);
    Start(Think());
}

// Needs both a graph and a root class that is registered under IRootStateAI. Without a graph the
// && stops before rootClass is read.
bool PlayerControllerAI::Thinks() const {
    const auto& graph = Member->BotFsmData;
    return graph && engine::Classes::Get().Find(typeid(IRootStateAI), graph->rootClass);
}

// Gives 0 for a side without a graph, so a caller needn't test BotFsmData first.
int PlayerControllerAI::MostBonusMoney() const {
    return Member->BotFsmData ? Member->BotFsmData->ironBonusCpuHardMax : 0;
}

engine::Task<> PlayerControllerAI::Think() {
    co_await engine::Until(BattleManager::IsRunning);
    Start(ResetLastAttacked());
    auto* mind = Owner()->Add<FsmAgent>();
    mind->data = Member->BotFsmData;
    // A castle that isn't there yet or isn't initialized doesn't count as fallen. Otherwise health
    // that is still 0 before the setup would pause the agent at once.
    const auto hasFallen = [this] {
        const MapObject* castle = FirstCastle();
        return castle && castle->Initialized() && castle->Health.Hp <= 0;
    };
    // Two events end the thinking, whichever comes first: the battle stops, or this side's castle
    // is destroyed. The agent is then paused but stays on its object.
    co_await engine::Until([&] { return !BattleManager::IsRunning() || hasFallen(); });
    mind->IsPause = true;
}

// Clears both positions on a fixed beat that isn't tied to the moment of an attack. An attack
// noted 4 seconds into a period is forgotten after 1 more second, so 5 seconds is the longest
// memory, not a guaranteed one.
engine::Task<> PlayerControllerAI::ResetLastAttacked() {
    constexpr float remembered = 5;
    while (true) {
        co_await engine::Seconds(remembered);
        LastAttackedPos = LastAttackedPosBuilding = {};
    }
}

engine::Task<> PlayerControllerAI::UpdateViewMoney(engine::Ref<engine::Text> moneyUi) const {
    // The Ref is tested again after each frame, before the text is written, so the task ends by
    // itself once the text object is gone.
    while (moneyUi) {
        moneyUi->text = GetMoneyPlayer().ToString();
        co_await engine::NextFrame();
    }
}

std::shared_ptr<UpgradeWorker> PlayerControllerAI::CreateUpgradeWorker() const {
    return std::make_shared<game::UpgradeWorker>(false, "");
}

void PlayerControllerAI::AddGoldPerKill() { AddMoney(P::Get().config->Data.GoldPerKill); }
void PlayerControllerAI::AutoCraft() { AddMoney(P::Get().config->Data.CastleCraft); }

void PlayerControllerAI::OnInitializeSpawnPreset() {
    UpgradeDeck();
    UpgradeMetaCastle();
}

void PlayerControllerAI::UpgradeDeck() {
    // Card levels count from 1 and upgrade levels from 0, so a card of level 4 is raised to
    // upgrade level 3. Cards without a known model or without an upgrade are skipped.
    for (const auto* cards : {&PlayerData().Deck.Units, &PlayerData().Deck.Towers})
        for (const Deck::Unit& card : *cards)
            if (const auto* model = MainGameData::Get().FindUnitOrBuildingModelById(card.Id))
                if (const InfoUpgrade* upgrade = model->GetUpgrade())
                    UpgradeWorker()->UpgradeToLevel(card.Level - 1, *upgrade, false);
}

// Raises the castle's lasting upgrades. In the arena, the castle becomes about as good as those of its enemies.
// Elsewhere, the battle's record decides.
void PlayerControllerAI::UpgradeMetaCastle() {
    // Null is passed down the chain, so the one check below covers a missing castle, an unknown id
    // and a model without an upgrade.
    const MapObject* castle = FirstCastle();
    const auto* model = castle ? MainGameData::Get().FindUnitOrBuildingModelById(castle->idInConfig) : nullptr;
    const InfoUpgrade* upgrade = model ? model->GetUpgrade() : nullptr;
    if (!upgrade)
        return;

    int levels = static_cast<int>(BattleManager::CastleConfig().MetaCastleLevel);
    if (const auto& data = Member->BotFsmData; data && ArenaMode(BattleManager::GameMode())) {
        // Reads the enemies' levels as they are at this moment; whatever an enemy gains later has
        // no effect here. Each enemy must already have its controller and upgrade worker.
        const std::vector<game::Member*> enemies = BattleManager::GetEnemyPlayers(*Member, false);
        const int sum = std::accumulate(enemies.begin(), enemies.end(), 0, [&](int levelsSoFar, const auto* enemy) {
            return levelsSoFar + enemy->PlayerController->UpgradeWorker()->GetStateUpgrade(*upgrade).level;
        });
        // The max avoids a division by zero when there are no enemies; the average is then 0. The
        // division drops the fraction, so levels 3 and 4 give 3. With limits of -1 and 1 around
        // that average, the draw below is Range(2, 5), which gives 2, 3 or 4.
        const int average = sum / std::max(static_cast<int>(enemies.size()), 1);
        levels = engine::Random::Get().Range(average + data->pvpCpuLevelMetaCastleMin,
                                             average + data->pvpCpuLevelMetaCastleMax + 1);
    }
    // A draw of zero or less grants nothing, because the loop then doesn't run.
    for (; levels > 0; --levels) {
        // Must be fetched before AcceptUpgrade: afterwards the worker has moved on, and the next
        // level would no longer be the one whose properties are granted below.
        const UpgradeLevel* next = UpgradeWorker()->TryGetNextUpgrade(*upgrade);
        UpgradeWorker()->AcceptUpgrade(*upgrade, ForFree, nullptr, false);
        if (next && upgrade->isUpgradeByOneProperty)
            for (const PropertyData& property : next->upgradeProperties)
                UpgradeWorker()->AcceptUpgradeOneProperty(*upgrade, property.upgradableParam, ForFree, nullptr);
    }
}

// The card is held by reference across the waits, so it must outlive the task.
engine::Task<MapObject*> PlayerControllerAI::SpawnObjectWithCoolDown(const ModelSpawnMapObject& objectSpawn) {
    engine::Ref<MapObject> came;
    // Subscribes before buying, so that an object which appears while Buy is still running isn't
    // missed.
    const engine::Subscription bought =
        Shop.onBought.Subscribe([&](const ModelSpawnMapObject& model, MapObject& object) {
            // Cards are compared by address: a copy of the same card wouldn't match, and purchases
            // of other cards in the meantime are ignored.
            if (&model == &objectSpawn)
                came = &object;
        });
    if (Shop.Buy(objectSpawn, {})) {
        co_await engine::Until([&] { return !Shop.InWork(objectSpawn); });
    } else {
        CantBuild();
        // Lets a frame pass even after a refusal, so that a caller which tries again in a loop
        // doesn't spin within a single frame.
        co_await engine::NextFrame();
    }
    co_return came.Get();
}

// Takes the deck by value because rejected cards are erased from it. The draw is repeated among
// the rest: with weights 5, 3 and 2 and the first card locked, the second draw is between 3 and 2.
const ModelSpawnMapObject* PlayerControllerAI::DrawCard(std::vector<Deck::Unit> deck) {
    IsLastSpawnObjectLockByCastle = false;
    while (!deck.empty()) {
        // Rebuilt on each pass, so that the index drawn from the weights still matches the
        // position in the shortened deck.
        std::vector<int> weights;
        std::ranges::transform(deck, std::back_inserter(weights), &Deck::Unit::Weight);
        const auto drawn = deck.begin() + P::Get().GetRandomIndexFromProbabilityArray(weights);
        const auto* card = MainGameData::Get().FindUnitOrBuildingModelById(drawn->Id);
        if (card && !Ages.IsLockedIdUnitByCastle(*card))
            return card;
        // A card that the game data doesn't know is dropped without setting the flag. The flag can
        // be true even if a later draw succeeds.
        IsLastSpawnObjectLockByCastle |= card != nullptr;
        deck.erase(drawn);
    }
    return nullptr;
}

int PlayerControllerAI::CountNotFightUnits() const {
    return static_cast<int>(std::ranges::count_if(
        AttackedUnits.Present(), [](const FightUnit* unit) { return unit->Attackers.AttackedUnits().IsEmpty(); }));
}

PlaceForBuildWorker* PlayerControllerAI::OrderHouse(const ModelSpawnMapObject& house, engine::Vec2 place) {
    // Hands the house over to CreateBuildPlaceForNone, which takes just the position. It is
    // cleared right afterwards so that no later order picks up this house.
    Orders.CurrSpawnUnit = &house;
    auto& site = dynamic_cast<PlaceForBuildWorker&>(CreateBuildPlaceForNone(place));
    Orders.CurrSpawnUnit = nullptr;
    // A site that isn't selected means the order wasn't taken, which the caller sees as null.
    return site.IsSelected() ? &site : nullptr;
}

const ModelSpawnMapObject* PlayerControllerAI::ChooseCard(const std::vector<std::int64_t>& ids) {
    // An id that is listed twice enters the list twice, which raises its chance of being picked.
    std::vector<const ModelSpawnMapObject*> allowed;
    for (const std::int64_t id : ids)
        if (const auto* card = MainGameData::Get().FindUnitOrBuildingModelById(static_cast<int>(id));
            card && !Ages.IsLockedIdUnitByCastle(*card))
            allowed.push_back(card);
    const ModelSpawnMapObject* card = AnyOf(allowed);
    const InfoUpgrade* upgrade = card ? card->GetUpgrade() : nullptr;
    // The insertion succeeds just once per card id, so a card gets its level the first time it is
    // chosen and keeps it on later choices. Cards without an upgrade are never recorded.
    if (upgrade && trained.insert(card->idObject).second)
        UpgradeWorker()->UpgradeToLevel(
            Deck::GetCpuUnitLevel(card->idObject, BattleManager::CastleConfig(),
                                  Deck::CalcAverageLevelMostUpgradeUnits(), Member->BotFsmData.get()) -
                1,
            *upgrade, false);
    return card;
}

ConditionMoney PlayerControllerAI::UpgradeConditionBuy() const {
    // Gold equal to the price is enough. The function captures this controller, so it must not
    // outlive it.
    return [this](std::int64_t price, std::int64_t) { return GetMoneyPlayer() >= price; };
}

game::DecrementMoney PlayerControllerAI::UpgradeDecrement() {
    // Takes the gold without checking the balance; the check is the job of UpgradeConditionBuy. It
    // captures the controller too.
    return [this](std::int64_t price, std::int64_t) { DecrementMoney(price); };
}

const ModelSpawnMapObject* PlayerControllerAI::FindCard(CategorySpawnObject category) {
    // The first match wins, so the order of the records decides between cards of the same
    // category.
    for (const auto& record : MainGameData::Get().unitsModel())
        if (const auto* card = dynamic_cast<const ModelSpawnMapObject*>(record.get());
            card && card->categorySpawnObject == category)
            return card;
    return nullptr;
}

const ModelSpawnMapObject* PlayerControllerAI::FindRandomSpawnObjectByType(TypeMapObject type) {
    // Besides the type, a card must be shown in the left panel and its asset must be among those
    // that this battle uses.
    std::vector<const ModelSpawnMapObject*> cards;
    for (const auto& record : MainGameData::Get().unitsModel())
        if (const auto* card = dynamic_cast<const ModelSpawnMapObject*>(record.get());
            card && card->GetType() == type && card->isShowInLeftPanel &&
            BattleInitializer::Get().FindUsedAssetByName(card->spawnObjectRef))
            cards.push_back(card);
    return AnyOf(cards);
}

Worker* PlayerControllerAI::FindFreeWorker() const {
    const NameAndMapObject* workers = FindListObjectsByName("Worker");
    // Either branch yields a temporary vector that lives as long as the loop, so a missing list
    // simply means no passes.
    for (MapObject* object : workers ? workers->MapObjects : std::vector<MapObject*>())
        if (auto* worker = dynamic_cast<Worker*>(object); worker && worker->IsFree())
            return worker;
    return nullptr;
}

std::vector<FightUnit*> PlayerControllerAI::Fighters() const {
    // Refs to units that are gone are skipped. The result holds plain pointers, which no longer
    // notice when a unit disappears, so it shouldn't be kept across frames.
    std::vector<FightUnit*> fighters;
    for (const auto& squad : Squads())
        for (const engine::Ref<FightUnit>& unit : squad->Units)
            if (unit)
                fighters.push_back(unit.Get());
    return fighters;
}

FightUnit* PlayerControllerAI::FindRandomSquadUnit() const {
    std::vector<FightUnit*> free = Fighters();
    std::erase_if(
        free, [](const FightUnit* unit) { return !unit->IsSelectable || !unit->Attackers.AttackedUnits().IsEmpty(); });
    return AnyOf(free);
}

void PlayerControllerAI::TryParseAllPlaceCave() {
    const MapObject* castle = FirstCastle();
    // The list is built once. While there is no castle, or no site can be reached, it stays empty
    // and the next call tries again.
    if (!allPlacesCave.empty() || !castle)
        return;
    for (PlaceForCave* place : FindObjectsInPreSpawned<PlaceForCave>())
        if (const float way = GetDistanceToPointByPath(castle->Position(), place->Position()); std::isfinite(way))
            allPlacesCave.push_back({place, way});
    // Both finders return the first site that fits, so this order is what makes their result the
    // nearest one.
    std::ranges::sort(allPlacesCave, {}, &PlaceWithDistance::distanceToCastle);
}

void PlayerControllerAI::DiscoverPlaceForCave() {
    constexpr double untilNext = 5;
    const double now = engine::Clock::Get().Time();
    // Spaces discoveries at least 5 seconds apart: after one at time 12, the next can come at 17.
    // The timer is set by a discovery alone, so a search that finds nothing can be repeated on the
    // next call.
    if (now < nextDiscovery)
        return;
    for (PlaceWithDistance& one : allPlacesCave)
        if (const PlaceForCave* place = one.placeForCave.Get();
            place && !one.isDiscovered && !place->IsBuildOnPlace() && InViewArea(place->Position())) {
            // The mark is never taken back, so a site stays discovered after it leaves the view.
            one.isDiscovered = true;
            nextDiscovery = now + untilNext;
            return;
        }
}

PlaceForCave* PlayerControllerAI::FindVisiblePlaceForCave() {
    // The list must be filled before the discovery step, which walks over it.
    TryParseAllPlaceCave();
    DiscoverPlaceForCave();
    for (const PlaceWithDistance& one : allPlacesCave)
        if (PlaceForCave* place = one.placeForCave.Get();
            place && one.isDiscovered && place->IsBuildAllowed() && !place->IsSelected() && !place->IsBuildOnPlace())
            return place;
    return nullptr;
}

PlaceForCave* PlayerControllerAI::FindInvisiblePlaceForCave() {
    TryParseAllPlaceCave();
    DiscoverPlaceForCave();
    bool isAnyLeft = false;
    for (const PlaceWithDistance& one : allPlacesCave)
        if (PlaceForCave* place = one.placeForCave.Get(); place && !one.isDiscovered) {
            // Set even if the undiscovered site is already built on. If such sites are the last
            // ones left, the result is null; the fallback to discovered sites needs the
            // undiscovered ones to be used up completely.
            isAnyLeft = true;
            if (!place->IsBuildOnPlace())
                return place;
        }
    return isAnyLeft ? nullptr : FindVisiblePlaceForCave();
}

PlaceForObj* PlayerControllerAI::FindRandomPlaceForObj() const {
    std::vector<PlaceForObj*> places;
    // Items that are about to be removed are passed over before their components are looked at.
    for (const engine::Object* item : Map().StaticItems()->Children())
        if (auto* place = item->IsEnding() ? nullptr : item->Get<PlaceForObj>();
            place && !place->IsBuildOnPlace() && place->IsBuildAllowed() && place->BelongsTo(*this))
            places.push_back(place);
    return AnyOf(places);
}

PlaceForUnit* PlayerControllerAI::FindRandomPlaceForUnit() const {
    std::vector<PlaceForUnit*> posts;
    if (const MapObject* castle = FirstCastle())
        for (const engine::Object* child : castle->Owner()->Children())
            if (auto* post = child->IsActive() ? child->Get<PlaceForUnit>() : nullptr)
                posts.push_back(post);
    return AnyOf(posts);
}

engine::Vec2 PlayerControllerAI::GetRandomPos() const {
    constexpr float fromEdge = 5;
    const engine::Vec2 size = Map().GetSizeMap();
    engine::Random& dice = engine::Random::Get();
    // Keeps 5 units away from each edge: a map 100 wide gives x from 5 to 95. The map must be
    // larger than 10 in both directions for this range to make sense.
    const float x = dice.Range(fromEdge, size.x - fromEdge);
    return {x, dice.Range(fromEdge, size.y - fromEdge)};
}

engine::Task<engine::Vec2> PlayerControllerAI::GetRandomVisiblePos() const {
    engine::Vec2 place = GetRandomPos();
    // Tries one new position per frame. If the first draw is already in view, the result comes
    // without any wait.
    for (; !InViewArea(place); place = GetRandomPos())
        co_await engine::NextFrame();
    co_return place;
}

MapObject* PlayerControllerAI::GetRandomVisibleBuilding() const {
    int left = engine::Random::Get().Range(0, GetCountVisibleEnemiesBuildings());
    // Counts down over the buildings that still exist: a draw of 2 skips two of them and returns
    // the third. The Ref is tested first so that a lost building doesn't use up a count. If the
    // list ends early, the result is null.
    for (const engine::Ref<MapObject>& building : visibleEnemyBuildings.All())
        if (building && left-- == 0)
            return building.Get();
    return nullptr;
}

}  // namespace game
