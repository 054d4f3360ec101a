/*
 * Keeps the drop system's list of receivers in step with this component's life: enabling it
 * registers it, and destroying it takes it out.
 */
#include "framework/store/drops/DropItemReceiver.h"

#include "engine/base/Archive.h"
#include "engine/map/Camera.h"
#include "engine/objects/Pick.h"
#include "framework/store/drops/DropItemSystem.h"

namespace framework {

void DropItemReceiver::Describe(engine::Archive& archive) {
    archive("DropTag", DropTag)("targetCamera", targetCamera);
    archive("autoregister", autoregister)("unregisterOnDisable", unregisterOnDisable);
}

void DropItemReceiver::OnEnable() {
    if (DropItemSystem* system = DropItemSystem::Active(); system && autoregister)
        system->RegisterReceiver(this);
}

void DropItemReceiver::OnDisable() {
    // By default a disabled receiver stays registered, so pieces still fly to its place while it
    // is hidden.
    if (unregisterOnDisable)
        OnDestroy();
}

void DropItemReceiver::OnDestroy() {
    if (DropItemSystem* system = DropItemSystem::Active())
        system->UnregisterReceiver(this);
}

}  // namespace framework
