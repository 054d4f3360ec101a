#include "framework/clans/screens/TopSwitchController.h"

#include "engine/base/Archive.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Toggle.h"

namespace framework::BaseTop {

void TopSwitchController::Describe(engine::Archive& archive) {
    archive("toggleList", toggleList)("onTopSwitched", OnTopSwitched);
}

void TopSwitchController::OnStart() {
    for (std::size_t i = 0; i < toggleList.size(); ++i)
        toggleList[i]->onChanged.Connect(this, [this, i](bool isOn) { OnTopChanged(static_cast<int>(i), isOn); });
}

void TopSwitchController::OnTopChanged(int next, bool isOn) {
    if (!isOn)
        return;
    index = next;
    OnTopSwitched.Raise(next);
}

}  // namespace framework::BaseTop
