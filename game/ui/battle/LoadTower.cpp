#include "game/ui/battle/LoadTower.h"

#include "engine/canvas/Text.h"
#include "engine/core/Waits.h"
#include "engine/objects/Object.h"

namespace game {

void LoadTower::OnEnable() { Start(Animate()); }

engine::Task<> LoadTower::Animate() {
    constexpr float pause = 0.5f;  // seconds
    constexpr int most = 3;
    std::string& text = Owner()->Get<engine::Text>()->text;
    if (initStr.empty())
        initStr = text;
    for (int dots = 0;; dots = (dots + 1) % (most + 1)) {
        text = initStr + std::string(dots, '.');
        co_await engine::Seconds(pause);
    }
}

}  // namespace game
