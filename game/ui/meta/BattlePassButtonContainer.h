#pragma once

#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {
class BattlePassFeature;
}

namespace game {

// The menu's button for the season's battle pass, with the points towards the next level. While no pass is running,
// holding the button shows a hint.
class BattlePassButtonContainer : public engine::Component, public engine::PressHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnPress(engine::PointerEvent& event) override;
    void OnRelease(engine::PointerEvent& event) override;
    void OnDisable() override;

    void OpenBattlePass();
    void UpdateView();

private:
    engine::Task<> Follow();

    framework::BattlePassFeature* battlePass = nullptr;
    engine::Ref<engine::Object> progressContainer, infoLockContainer, badge;
    engine::Ref<engine::Image> progress;
    engine::Ref<engine::Text> progressText, waiting;
};

}  // namespace game
