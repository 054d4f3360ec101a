#pragma once

#include <vector>

#include "engine/base/Numbers.h"
#include "engine/core/Task.h"
#include "game/players/Deck.h"

namespace game {
class ModelSpawnMapObject;
class PlayerController;
}  // namespace game

namespace app {

// Plays this device's side of a battle like somebody who knows the game: he digs, builds and learns for his own gold,
// gathers his squads, and goes for the enemy.
class Duelist {
public:
    static engine::Task<> Play();  // the battle that is on, or about to start, to its end

private:
    explicit Duelist(game::PlayerController& player) : player(player) {}

    void Spend();
    void Lead();
    bool OrderMine();  // true: he builds one, or saves for it
    bool OrderHouse(const game::ModelSpawnMapObject& house, engine::Vec2 around);
    bool RaiseCastle();
    void BuySquad();
    const game::ModelSpawnMapObject* AnyCard(const std::vector<game::Deck::Unit>& deck) const;  // that he can buy now
    bool CanBuy(const game::ModelSpawnMapObject* card) const;
    bool IsAllGoldDug() const;

    game::PlayerController& player;
    bool isAttacking = false;
    int wave = 3;          // so many squads set out together
    double lastOrder = 0;  // game time
};

}  // namespace app
