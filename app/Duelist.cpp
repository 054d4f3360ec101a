#include "app/Duelist.h"

#include <algorithm>
#include <vector>

#include "engine/base/Random.h"
#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "game/battle/BattleManager.h"
#include "game/battle/Member.h"
#include "game/common/GameMessages.h"
#include "game/common/RandomExtension.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastleAgesModel.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerControllerAI.h"
#include "game/players/PlayerData.h"
#include "game/units/fight/Squad.h"

namespace app {

using game::BattleManager;
using game::CategorySpawnObject;
using game::ModelSpawnMapObject;
using game::PlaceForCave;
using game::PlayerControllerAI;

namespace {

constexpr int enoughMines = 2, enoughWorkers = 4, enoughTowers = 2, tooFewSquads = 1;
constexpr float betweenThoughts = 1;  // seconds

}  // namespace

engine::Task<> Duelist::Play() {
    co_await engine::Until(BattleManager::IsRunning);
    Duelist he(*BattleManager::ThisPlayerController());
    he.lastOrder = engine::Clock::Get().Time();
    while (BattleManager::IsRunning()) {
        he.Spend();
        he.Lead();
        co_await engine::Seconds(betweenThoughts);
    }
}

bool Duelist::CanBuy(const ModelSpawnMapObject* card) const {
    return card && player.Shop.WhyNot(*card) == game::NoSale::None;
}

const ModelSpawnMapObject* Duelist::AnyCard(const std::vector<game::Deck::Unit>& deck) const {
    std::vector<const ModelSpawnMapObject*> cards;
    for (const game::Deck::Unit& card : deck)
        if (const auto* model = game::MainGameData::Get().FindUnitOrBuildingModelById(card.Id); CanBuy(model))
            cards.push_back(model);
    return game::AnyOf(cards);
}

void Duelist::Spend() {
    if (OrderMine())
        return;
    const auto* mines = player.FindListObjectsByName("Cave");
    const bool hasMine = mines && !mines->MapObjects.empty();
    const ModelSpawnMapObject* worker = PlayerControllerAI::FindCard(CategorySpawnObject::Worker);
    const int workers = player.GetCountsObject("Worker");
    if (workers < (hasMine ? enoughWorkers : 1) && CanBuy(worker))
        player.Shop.Buy(*worker, {});
    else if (workers == 0 && !IsAllGoldDug())
        return;  // first of all he needs one again
    if (!hasMine)
        return BuySquad();
    const engine::Vec2 mine = mines->MapObjects.back()->Position();
    const ModelSpawnMapObject* warehouse = PlayerControllerAI::FindCard(CategorySpawnObject::Warehouse);
    if (player.GetCountsObject("Warehouse") == 0 && CanBuy(warehouse) && OrderHouse(*warehouse, mine))
        return;
    const ModelSpawnMapObject* tower = AnyCard(player.PlayerData().Deck.Towers);
    if (player.GetCountsObject("ProtectBuild") < enoughTowers && player.CountSquads() > 1 && tower &&
        OrderHouse(*tower, mine))
        return;
    constexpr int enoughAtHome = 3;
    const bool isSaving = player.CountSquads() >= enoughAtHome && !player.Ages.IsMaxUpgradeCastle() && !IsAllGoldDug();
    if (!RaiseCastle() && !isSaving)
        BuySquad();
}

bool Duelist::OrderMine() {
    const ModelSpawnMapObject* mine = PlayerControllerAI::FindCard(CategorySpawnObject::Cave);
    const int mines = player.GetCountsObject("Cave");
    if (!mine || !player.FirstCastle() || mines >= enoughMines || player.GetCountsObject("Worker") == 0)
        return false;
    std::vector<PlaceForCave*> sites = player.FindObjectsInPreSpawned<PlaceForCave>();
    if (std::ranges::any_of(sites, &PlaceForCave::IsSelected))
        return false;
    std::erase_if(sites, [](const PlaceForCave* site) { return site->IsBuildOnPlace() || !site->IsBuildAllowed(); });
    const engine::Vec2 home = player.FirstCastle()->Position();
    const auto nearest = std::ranges::min_element(
        sites, {}, [home](const PlaceForCave* site) { return engine::Distance(site->Position(), home); });
    if (nearest == sites.end())
        return false;
    PlaceForCave& site = **nearest;
    if (!player.InViewArea(site.Position())) {  // somebody has to look first
        player.Selection.SelectAllUnit();
        player.Orders.MoveUnitToPoint(site.Position() - engine::Vec3(0, 3), true);
        return false;
    }
    if (!CanBuy(mine))
        return mines == 0;
    player.Orders.CurrSpawnUnit = mine;
    site.BuildObjectOnPlace(player);
    player.Orders.CurrSpawnUnit = nullptr;
    return true;
}

bool Duelist::OrderHouse(const ModelSpawnMapObject& house, engine::Vec2 around) {
    constexpr float nearest = 3, farthest = 7;
    player.Orders.CurrSpawnUnit = &house;
    const auto& site = dynamic_cast<const game::PlaceForBuildWorker&>(
        player.CreateBuildPlaceForNone(around + game::RandomPositionInCircle(nearest, farthest)));
    player.Orders.CurrSpawnUnit = nullptr;
    return site.IsSelected();
}

bool Duelist::IsAllGoldDug() const {
    return std::ranges::none_of(player.FindObjectsInPreSpawned<PlaceForCave>(), &PlaceForCave::IsBuildAllowed);
}

bool Duelist::RaiseCastle() {
    const game::CastleAgesModel* next = player.Ages.TryGetNextCastleUpgrade();
    if (!next || player.Ages.IsUpgrading() || player.GetMoneyPlayer() < next->PriceUpgrade)
        return false;
    return player.Ages.UpgradeCastle([](std::int64_t, std::int64_t) { return true; },
                                     [this](std::int64_t price, std::int64_t) { player.DecrementMoney(price); });
}

void Duelist::BuySquad() {
    if (const ModelSpawnMapObject* card = AnyCard(player.PlayerData().Deck.Units))
        player.Shop.Buy(*card, {});
}

void Duelist::Lead() {
    constexpr double betweenOrders = 8;  // seconds: who is sent anew all the time never strikes
    constexpr double patience = 45;      // seconds without an attack: then he goes with those who are there
    const int most = player.Shop.MaxCount(CategorySpawnObject::Units), squads = player.CountSquads();
    const int tooFew = IsAllGoldDug() ? 0 : tooFewSquads;  // both castles are falling: each blow may be the last
    const double now = engine::Clock::Get().Time();
    if (isAttacking && squads <= tooFew)
        wave = engine::Random::Get().Range(2, most + 1);  // he has learnt something
    const bool isWaveReady = squads >= std::min(wave, most) || tooFew == 0 || now - lastOrder > patience;
    isAttacking = squads > tooFew && (isAttacking || isWaveReady);
    if (!isAttacking || now - lastOrder < betweenOrders)
        return;
    lastOrder = now;
    game::Publish(game::GlobalControlMsg(game::GlobalControlType::AttackCastleEnemy, player.PlayerId(), true));
}

}  // namespace app
