#include "framework/clans/screens/BaseTopFragment.h"

#include "engine/objects/Pick.h"
#include "framework/views/CircleLoader.h"

namespace framework {

void BaseTopFragment::Describe(engine::Archive& archive) {
    Fragment::Describe(archive);
    archive.Needs("Tabs", topSwitchController).Needs("Busy", circleLoader);
}

void BaseTopFragment::OnStart() {
    topSwitchController->OnTopSwitched.Connect(this, [this](int index) { SwitchTop(index, false); });
    SwitchTop(0, true);
    circleLoader->OnShow.Connect(this, [this] { OnCircleLoaderShowed(); });
}

bool BaseTopFragment::IsCircleLoaderWork() const { return circleLoader->IsWork(); }
void BaseTopFragment::ShowCircleLoader() { circleLoader->Show(); }
void BaseTopFragment::HideCircleLoader() { circleLoader->Hide(); }

}  // namespace framework
