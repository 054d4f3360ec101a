#pragma once

#include "engine/core/Task.h"
#include "tools/program/Strategist.h"

namespace tools {

class Duelist : public Strategist {
public:
    static engine::Task<> Play();  // plays the battle that is running or about to start, until it ends

protected:
    std::vector<const game::ModelSpawnMapObject*> SquadsForSale() const override;
    void Call(const game::ModelSpawnMapObject& squad) override;
    bool CallWorker() override;
    bool Build(game::CategorySpawnObject kind, engine::Vec2 place) override;
    void PressCastleUpgrade() override;
    void SendAll(engine::Vec2 place) override;
    void Storm() override;
};

}  // namespace tools
