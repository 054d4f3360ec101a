#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/store/wheel/RewardAlert.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {

class RewardAlertController : public ClosableAlertController<RewardAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Text> name, amount;
};

}  // namespace framework
