#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "engine/tweens/Tween.h"
#include "framework/store/drops/DropItemData.h"

namespace engine {
class UiRect;
}

namespace framework {
class DropItemReceiver;
class DropItemView;
class DropItemViewBuilder;

class DropItemSystemConfiguration {
public:
    void Describe(engine::Archive& archive);

    float separationRadius = 50;                           // of the burst, in canvas units
    float minPauseMoveSpeed = 10, maxPauseMoveSpeed = 15;  // with which they drift, in units a second
    int maxItems = 15;                                     // in flight at once
    float pauseBetweenItems = 0.1f;                        // seconds, as all that follow
    float appearTime = 0.3f, disappearTime = 0.6f;
};

// Lets rewards fly into the interface: a handful of pieces burst out of a place and fly to their counter. It is only
// to be seen: the player has got them before.
class DropItemSystem : public engine::Component {
public:
    static DropItemSystem* Active();  // none while the game does without

    void OnDestroy() override;

    // Without a receiver: the latest for its kind. Without a parent: the builder's own. The count: as the drop says, as
    // far as there is room in the air, which is for maxItemsAmount (-1: as configured); one that is given here always
    // flies.
    void DropItem(const DropItemData& dropItem, DropItemReceiver* receiver = nullptr, engine::UiRect* parent = nullptr,
                  int maxItemsAmount = -1, int overrideItemsCount = 0);

    void RegisterReceiver(DropItemReceiver* receiver);
    void UnregisterReceiver(DropItemReceiver* receiver);
    void RegisterViewBuilder(DropItemViewBuilder* builder);
    void UnregisterViewBuilder(DropItemViewBuilder* builder);

    // Where a place in the world, as this camera sees it, lies for the parent's children.
    engine::Vec3 WorldToTargetLocalPoint(engine::Vec3 globalPos, const engine::Camera* camera,
                                         engine::UiRect& parent) const;

    DropItemSystemConfiguration config;

private:
    DropItemViewBuilder* BuilderFor(const std::string& dropTag) const;
    void Deliver(const std::string& dropTag, DropItemView& view, engine::Ref<DropItemReceiver> receiver);

    std::vector<engine::Ref<DropItemReceiver>> receivers;        // the latest first
    std::vector<engine::Ref<DropItemViewBuilder>> viewBuilders;  // the same
    std::vector<engine::Tween> runningSequences;
    int amountItems = 0;  // in flight
};

}  // namespace framework
