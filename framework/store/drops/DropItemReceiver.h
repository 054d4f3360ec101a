#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Camera;
}

namespace framework {
class DropItemData;

// Where the pieces of one kind fly to: a counter's icon. Of several the latest receives.
class DropItemReceiver : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

    std::string DropTag;
    engine::Ref<engine::Camera> targetCamera;  // that shows it; none: it lies on the canvas
    bool autoregister = true, unregisterOnDisable = false;

    virtual bool TypeEquals(const DropItemData& dropItem) const { return true; }  // of all with its tag

    engine::Event<> OnItemDelivered;  // with each piece
};

}  // namespace framework
