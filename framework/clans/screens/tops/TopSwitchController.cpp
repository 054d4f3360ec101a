#include "framework/clans/screens/tops/TopSwitchController.h"

#include "engine/base/Archive.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Toggle.h"

namespace framework::ClanTop {

void TopSwitchController::Describe(engine::Archive& archive) {
    archive.Finds("Local", tabs[0]).Finds("World", tabs[1]).Finds("New", tabs[2]);
}

void TopSwitchController::OnStart() {
    for (std::size_t i = 0; i < tabs.size(); ++i)
        if (tabs[i])
            tabs[i]->onChanged.Connect(
                this, [this, i](bool isOn) { OnTopChanged(static_cast<framework::TopType>(i), isOn); });
}

void TopSwitchController::ResetTopType(framework::TopType type, bool noEvents) {
    topType = type;
    if (engine::Toggle* tab = tabs[static_cast<std::size_t>(type)].Get())
        tab->SetOn(true, !noEvents);
}

void TopSwitchController::OnTopChanged(framework::TopType type, bool isOn) {
    if (!isOn)
        return;
    topType = type;
    OnTopTypeChanged.Raise(type);
}

}  // namespace framework::ClanTop
