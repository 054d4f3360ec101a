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

// Carries out a Strategist's decisions with one finger on the screen.
class Commander : public tools::Strategist {
public:
    explicit Commander(engine::Stage& stage) : stage(stage), finger(*stage.app) {}

    // Buys one squad of this card and then Fighters, and sends all of them to attack every few seconds. Builds no
    // mines. Use it in place of Act.
    void Rush(const std::string& card);
    void Dabble();  // Plays like somebody who has just finished the lessons. Use it in place of Act.
    void Play(engine::Seconds longest);

protected:
    std::vector<const ModelSpawnMapObject*> SquadsForSale() const override;
    void Call(const ModelSpawnMapObject& squad) override;
    bool CallWorker() override { return Buy("Castle", "Worker"); }
    bool Build(CategorySpawnObject kind, engine::Vec2 place) override;
    void PressCastleUpgrade() override;
    void SendAll(engine::Vec2 place) override;
    void Storm() override;

private:
    bool Buy(const std::string& category, const std::string& card);
    void Open(const std::string& category);
    const SpawnerSlot* Card(const std::string& name) const;
    SpawnPanel& Panel() const;

    void SelectAll();
    void LookAt(engine::Vec2 place);
    void TapAt(engine::Vec2 place);
    void Press(engine::Vec2 pixels);

    engine::Stage& stage;
    engine::Finger finger;
    bool hasFirst = false;
};

}  // namespace game
