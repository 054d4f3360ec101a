/*
 * Switches on the view builder for clan drops once everything it depends on is there, then removes
 * this component. Without the clans feature, the builder is left as it was.
 */
#include "framework/clans/panels/drops/ClanDropItemSystemInstaller.h"

#include "engine/base/Archive.h"
#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "framework/clans/ClansFeature.h"
#include "framework/clans/panels/drops/ClanDropItemViewBuilder.h"
#include "framework/core/QNGC.h"
#include "framework/store/drops/DropItemSystem.h"

namespace framework {

void ClanDropItemSystemInstaller::Describe(engine::Archive& archive) { archive("viewBuilder", viewBuilder); }

engine::Task<> ClanDropItemSystemInstaller::PostInstall() {
    if (QNGC::Feature<ClansFeature>()) {
        // Both must be present in the same check, since either can appear first.
        co_await engine::Until([] { return ClanCore::Find() && DropItemSystem::Active(); });
        viewBuilder->SetEnabled(true);
    }
    engine::Destroy(this);
}

}  // namespace framework
