#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace framework {
class QuestRewardConfig;

// One thing that a quest brings: its template has the picture, here is how much.
class BaseRewardItemController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    virtual void SetData(const QuestRewardConfig& reward);

private:
    engine::Ref<engine::Text> counter;
};

}  // namespace framework
