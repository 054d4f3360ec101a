#pragma once

#include "engine/base/Archive.h"
#include "game/ui/battle/BattlePart.h"

namespace game {

class WorkerIdleIcon : public BattlePart {
public:
    void Describe(engine::Archive& archive) override;

protected:
    void OnBattle() override;

private:
    engine::Task<> Check();

    engine::Ref<engine::Object> image;
};

}  // namespace game
