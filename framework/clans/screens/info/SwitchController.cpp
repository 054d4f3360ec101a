/*
 * Turns a set of tabs into one current choice. OnCreate connects the tabs that Describe has filled
 * in, and each tab that goes on becomes topType and is announced.
 */
#include "framework/clans/screens/info/SwitchController.h"

#include "engine/objects/Pick.h"
#include "engine/widgets/Toggle.h"

namespace framework {

void SwitchController::Describe(engine::Archive& archive) {
    archive.Needs("Info", tabs[InfoType::Info]).Needs("Members", tabs[InfoType::Users]);
    archive.Needs("Requests", tabs[InfoType::Requests]).Needs("Upgrades", tabs[InfoType::Upgrades]);
    archive.Needs("Badges", tabs[InfoType::Badges]);
}

void SwitchController::OnCreate() {
    for (const auto& [type, tab] : tabs)
        tab->onChanged.Connect(this, [this, type = type](bool on) {
            if (!on)
                return;
            topType = type;
            OnTopTypeChanged.Raise(type);
        });
}

// Doesn't touch topType itself; that is left to the handler from OnCreate.
void SwitchController::SetTopType(InfoType type) { Tab(type).SetOn(true); }

void SwitchController::SetShown(InfoType type, bool isShown) { Tab(type).Owner()->SetActive(isShown); }

}  // namespace framework
