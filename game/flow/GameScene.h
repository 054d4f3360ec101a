#pragma once

#include "engine/objects/Component.h"

namespace game {

// The scene of a battle, from its loading to its result.
class GameScene : public engine::Component {
public:
    static constexpr const char* Name = "GameScene";

    void OnStart() override;

private:
    engine::Task<> Open();
    void Initialize();
};

}  // namespace game
