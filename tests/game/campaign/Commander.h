#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"
#include "engine/probe/Finger.h"
#include "tests/stage/Stage.h"
#include "tools/program/Strategist.h"

namespace game {
class SpawnPanel;
class SpawnerSlot;

// Plays a battle with one finger, and by what the screen shows.
class Commander : public tools::Strategist {
public:
    explicit Commander(engine::Stage& stage) : stage(stage), finger(*stage.app) {}

    void Rush(const std::string& card);  // in place of Act: that card first, then Fighters, all at once, and no mine
    void Dabble();                       // in place of Act: as somebody who has just had his lessons
    void Play(engine::Seconds longest);  // to the battle's end

protected:
    std::vector<const ModelSpawnMapObject*> SquadsForSale() const override;
    void Call(const ModelSpawnMapObject& squad) override;
    bool CallWorker() override { return Buy("Castle", "Worker"); }
    bool Build(CategorySpawnObject kind, engine::Vec2 place) override;
    void PressCastleUpgrade() override;
    void SendAll(engine::Vec2 place) override;
    void Storm() override;

private:
    bool Buy(const std::string& category, const std::string& card);  // false: it is not for sale now
    void Open(const std::string& category);
    const SpawnerSlot* Card(const std::string& name) const;  // none: he has not got it
    SpawnPanel& Panel() const;

    void SelectAll();
    void LookAt(engine::Vec2 place);  // by the small map
    void TapAt(engine::Vec2 place);   // on the map
    void Press(engine::Vec2 pixels);

    engine::Stage& stage;
    engine::Finger finger;
    bool hasFirst = false;
};

}  // namespace game
