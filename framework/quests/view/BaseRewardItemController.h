#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace framework {
class QuestRewardConfig;

// One reward of a quest or a chest. The template has the picture, and this component shows the amount.
class BaseRewardItemController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    virtual void SetData(const QuestRewardConfig& reward);

private:
    engine::Ref<engine::Text> counter;
};

}  // namespace framework
