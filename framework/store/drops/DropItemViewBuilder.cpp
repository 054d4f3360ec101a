/*
 * Supplies the flying pieces for one drop tag and recycles them through a pool. An enabled builder
 * registers itself with the active DropItemSystem if autoregister is set. TakeItem prefers a
 * pooled piece and copies the sample only when none is left, and AddItem hides a landed piece and
 * puts it back.
 */
#include "framework/store/drops/DropItemViewBuilder.h"

#include "engine/base/Archive.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "framework/store/drops/DropItemSystem.h"
#include "framework/store/drops/DropItemView.h"

namespace framework {

void DropItemViewBuilder::Describe(engine::Archive& archive) {
    archive("DropTag", DropTag)("Parent", Parent)("sample", sample);
    archive("autoregister", autoregister)("unregisterOnDisable", unregisterOnDisable);
}

// Registers again, because DropItemSystem::Active() may not have found the system when this object was enabled.
void DropItemViewBuilder::OnStart() { OnEnable(); }

void DropItemViewBuilder::OnEnable() {
    if (DropItemSystem* system = DropItemSystem::Active(); system && autoregister)
        system->RegisterViewBuilder(this);
}

void DropItemViewBuilder::OnDisable() {
    // If this is off, a disabled builder stays registered until it is destroyed.
    if (unregisterOnDisable)
        OnDestroy();
}

void DropItemViewBuilder::OnDestroy() {
    if (DropItemSystem* system = DropItemSystem::Active())
        system->UnregisterViewBuilder(this);
}

DropItemView* DropItemViewBuilder::TakeItem(const DropItemData&, engine::UiRect& parent) {
    // Removes references that have become null, so that a pool holding nothing else counts as
    // empty and a new copy is made.
    std::erase(viewPool, nullptr);
    DropItemView* item = nullptr;
    if (viewPool.empty()) {
        item = Instantiate(sample.Get(), parent.Owner());
    } else {
        item = viewPool.front().Get();
        viewPool.erase(viewPool.begin());
        item->Owner()->SetParent(parent.Owner(), engine::Place::Local);
    }
    // Needed on both paths, because the sample is inactive and AddItem deactivates what it pools.
    item->Owner()->SetActive(true);
    return item;
}

void DropItemViewBuilder::AddItem(DropItemView* landed) {
    landed->Owner()->SetActive(false);
    viewPool.push_back(landed);
}

}  // namespace framework
