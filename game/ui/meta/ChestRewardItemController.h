#pragma once

#include "framework/quests/view/BaseRewardItemController.h"

namespace engine {
class Image;
}

namespace game {

class ChestRewardItemController : public framework::BaseRewardItemController {
public:
    void Describe(engine::Archive& archive) override;
    void SetData(const framework::QuestRewardConfig& reward) override;

private:
    engine::Ref<engine::Image> icon;
};

}  // namespace game
