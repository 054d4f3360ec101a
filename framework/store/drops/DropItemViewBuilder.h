#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"

namespace engine {
class UiRect;
}  // namespace engine

namespace framework {
class DropItemData;
class DropItemView;

// Makes the pieces of one kind of drop, and keeps those that have landed for the next one. Of several for a kind the
// latest serves.
class DropItemViewBuilder : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

    std::string DropTag;
    engine::Ref<engine::UiRect> Parent;  // where they fly, unless the drop names another place
    engine::Ref<DropItemView> sample;    // each piece is a copy of it; it stays asleep
    bool autoregister = true, unregisterOnDisable = false;

    virtual DropItemView* TakeItem(const DropItemData& dropItem, engine::UiRect& parent);
    void AddItem(DropItemView* landed);

private:
    std::vector<engine::Ref<DropItemView>> viewPool;
};

}  // namespace framework
