#pragma once

#include <string>

#include "engine/probe/Finger.h"
#include "engine/stage/Stage.h"

namespace game {
class MapObject;
class PlayerController;
class SpawnPanel;

// Plays a battle like somebody who knows the game: with one finger, and by what the screen shows. He digs first, keeps
// his squads together at home, and goes for the enemy's castle when they are enough.
class Commander {
public:
    explicit Commander(engine::Stage& stage) : stage(stage), finger(*stage.app) {}

    void Play(engine::Seconds longest);  // to its end

private:
    void Spend();
    bool Buy(const std::string& category, const std::string& card);  // false: it is not for sale now
    bool BuildMine();
    bool RaiseCastle();
    void Open(const std::string& category);
    void Lead();
    void SelectAll();
    static bool IsGuarded(const MapObject& castle);

    void LookAt(engine::Vec2 place);  // by the small map
    void TapAt(engine::Vec2 place);   // on the map
    void Press(engine::Vec2 pixels);
    SpawnPanel& Panel() const;
    PlayerController& Me() const;
    const MapObject* EnemyCastle() const;

    engine::Stage& stage;
    engine::Finger finger;
    bool isAttacking = false;
    double lastOrder = 0;  // game time
};

}  // namespace game
