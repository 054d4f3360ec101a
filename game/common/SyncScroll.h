#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"

namespace engine {
class ScrollView;
}

namespace game {

// Scroll views with the same id move together. The one that was touched last moves the others.
class SyncScroll : public engine::Component, public engine::DragHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnDestroy() override;

    void OnPotentialDrag(engine::PointerEvent& event) override;

private:
    std::vector<engine::Ref<SyncScroll>>& Group() const;
    void PullOthers(engine::Vec2 position);

    int id = 0;
    engine::Ref<engine::ScrollView> scroll;
    bool isLockScrollOther = false;
};

}  // namespace game
