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

// Creates the pieces of one kind of drop, and reuses those that have landed. If there are several builders for the same
// tag, the one that was registered last is used.
class DropItemViewBuilder : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

    std::string DropTag;
    engine::Ref<engine::UiRect> Parent;  // the parent of the pieces, unless DropItem gets another one
    engine::Ref<DropItemView> sample;    // each piece is a copy of this inactive object
    bool autoregister = true, unregisterOnDisable = false;

    virtual DropItemView* TakeItem(const DropItemData& dropItem, engine::UiRect& parent);
    void AddItem(DropItemView* landed);

private:
    std::vector<engine::Ref<DropItemView>> viewPool;
};

}  // namespace framework
