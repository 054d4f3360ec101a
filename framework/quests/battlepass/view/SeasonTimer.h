#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace framework {
class BattlePassInstance;

// How long a season goes on: 2d 05:03:09, or that it is over.
class SeasonTimer : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

    void Follow(const BattlePassInstance& pass);
    engine::Event<> onEnd;  // while somebody looks at it

private:
    engine::Ref<engine::Text> time;
    engine::Ref<const BattlePassInstance> pass;
    bool isOver = false;
};

}  // namespace framework
