#include "framework/clans/screens/GamesFragment.h"

#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "foundation/NativeUtils.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

void GamesFragment::Describe(engine::Archive& archive) {
    ClanFragment::Describe(archive);
    archive.Needs("All", devButton);
}

void GamesFragment::OnStart() { devButton->onClick.Connect(this, &GamesFragment::OnDevButtonClicked); }

void GamesFragment::OnDevButtonClicked() {
    foundation::NativeUtils::OpenStore(QNGC::Feature<CoreDefaultsFeature>()->DevStoreId());
}

}  // namespace framework
