#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Camera;
}

namespace framework {
class DropItemData;

// The place to which the pieces of one kind of drop fly, such as a counter's icon. If there are several for the same
// tag, the one that was registered last is used.
class DropItemReceiver : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

    std::string DropTag;
    // The camera that shows the receiver; null: the receiver is on the canvas.
    engine::Ref<engine::Camera> targetCamera;
    bool autoregister = true, unregisterOnDisable = false;

    // false: it refuses this drop although the tag is the same.
    virtual bool TypeEquals(const DropItemData& dropItem) const { return true; }

    engine::Event<> OnItemDelivered;
};

}  // namespace framework
