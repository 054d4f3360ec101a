#include "tools/program/Duelist.h"

#include <cstdint>

#include "engine/core/Waits.h"
#include "game/battle/BattleManager.h"
#include "game/common/GameMessages.h"
#include "game/common/RandomExtension.h"
#include "game/data/MainGameData.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerControllerAI.h"
#include "game/players/PlayerData.h"

namespace tools {

using game::BattleManager;
using game::CategorySpawnObject;
using game::ModelSpawnMapObject;

namespace {

bool IsForSale(const game::PlayerController& player, const ModelSpawnMapObject* card) {
    return card && player.Shop.WhyNot(*card) == game::NoSale::None;
}

std::vector<const ModelSpawnMapObject*> ForSale(const game::PlayerController& player,
                                                const std::vector<game::Deck::Unit>& deck) {
    std::vector<const ModelSpawnMapObject*> cards;
    for (const game::Deck::Unit& card : deck)
        if (const auto* model = game::MainGameData::Get().FindUnitOrBuildingModelById(card.Id);
            IsForSale(player, model))
            cards.push_back(model);
    return cards;
}

}  // namespace

engine::Task<> Duelist::Play() {
    co_await engine::Until(BattleManager::IsRunning);
    Duelist player;
    while (BattleManager::IsRunning()) {
        player.Act();
        co_await engine::Seconds(1);
    }
}

std::vector<const ModelSpawnMapObject*> Duelist::SquadsForSale() const {
    return ForSale(Me(), Me().PlayerData().Deck.Units);
}

void Duelist::Call(const ModelSpawnMapObject& squad) { Me().Shop.Buy(squad, {}); }

bool Duelist::CallWorker() {
    const ModelSpawnMapObject* worker = game::PlayerControllerAI::FindCard(CategorySpawnObject::Worker);
    return IsForSale(Me(), worker) && Me().Shop.Buy(*worker, {});
}

bool Duelist::Build(CategorySpawnObject kind, engine::Vec2 place) {
    const ModelSpawnMapObject* house = kind == CategorySpawnObject::Towers
                                           ? game::AnyOf(ForSale(Me(), Me().PlayerData().Deck.Towers))
                                           : game::PlayerControllerAI::FindCard(kind);
    game::PlaceForCave* mine = kind == CategorySpawnObject::Cave ? NextMine() : nullptr;
    if (!IsForSale(Me(), house) || (kind == CategorySpawnObject::Cave && !mine))
        return false;
    Me().Orders.CurrSpawnUnit = house;
    if (mine)
        mine->BuildObjectOnPlace(Me());
    else
        Me().CreateBuildPlaceForNone(place);
    Me().Orders.CurrSpawnUnit = nullptr;
    return true;
}

void Duelist::PressCastleUpgrade() {
    Me().Ages.UpgradeCastle([](std::int64_t, std::int64_t) { return true; },
                            [](std::int64_t price, std::int64_t) { Me().DecrementMoney(price); });
}

void Duelist::SendAll(engine::Vec2 place) {
    Me().Selection.SelectAllUnit();
    Me().Orders.MoveUnitToPoint(place, true);
}

void Duelist::Storm() {
    game::Publish(game::GlobalControlMsg(game::GlobalControlType::AttackCastleEnemy, Me().PlayerId(), true));
}

}  // namespace tools
