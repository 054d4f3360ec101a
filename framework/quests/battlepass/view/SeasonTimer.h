#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace framework {
class BattlePassInstance;

class SeasonTimer : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

    void Follow(const BattlePassInstance& pass);
    engine::Event<> onEnd;  // raised once when the season is over, but not while the timer is hidden

private:
    engine::Ref<engine::Text> time;
    engine::Ref<const BattlePassInstance> pass;
    bool isOver = false;
};

}  // namespace framework
