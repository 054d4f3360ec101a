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

    float separationRadius = 50;  // how far the pieces burst apart, in canvas units
    // The speed at which the pieces drift before they fly, in canvas units a second.
    float minPauseMoveSpeed = 10, maxPauseMoveSpeed = 15;
    int maxItems = 15;               // the most pieces in flight at once
    float pauseBetweenItems = 0.1f;  // in seconds; so are appearTime and disappearTime
    float appearTime = 0.3f, disappearTime = 0.6f;
};

// Shows how rewards fly to their counters: a handful of pieces burst out of a place and fly into the interface. This is
// only an effect; the player has already received the reward.
class DropItemSystem : public engine::Component {
public:
    // Null if the game doesn't have the feature, or the feature hasn't created the system yet.
    static DropItemSystem* Active();

    void OnDestroy() override;

    // receiver: null means the latest one that was registered for the drop's tag.
    // parent: null means the builder's own parent.
    // maxItemsAmount: the most pieces in flight at once; -1: the configured number.
    // overrideItemsCount: exactly this many pieces, whatever the limit; 0: a random number within the limit.
    void DropItem(const DropItemData& dropItem, DropItemReceiver* receiver = nullptr, engine::UiRect* parent = nullptr,
                  int maxItemsAmount = -1, int overrideItemsCount = 0);

    void RegisterReceiver(DropItemReceiver* receiver);
    void UnregisterReceiver(DropItemReceiver* receiver);
    void RegisterViewBuilder(DropItemViewBuilder* builder);
    void UnregisterViewBuilder(DropItemViewBuilder* builder);

    // camera: the one that shows globalPos; null if that place is on the canvas.
    engine::Vec3 WorldToTargetLocalPoint(engine::Vec3 globalPos, const engine::Camera* camera,
                                         engine::UiRect& parent) const;

    DropItemSystemConfiguration config;

private:
    DropItemViewBuilder* BuilderFor(const std::string& dropTag) const;
    void Deliver(const std::string& dropTag, DropItemView& view, engine::Ref<DropItemReceiver> receiver);

    std::vector<engine::Ref<DropItemReceiver>> receivers;
    std::vector<engine::Ref<DropItemViewBuilder>> viewBuilders;
    std::vector<engine::Tween> runningSequences;
    int piecesInFlight = 0;
};

}  // namespace framework
