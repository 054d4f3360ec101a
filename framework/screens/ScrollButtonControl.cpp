/*
 * Passes clicks on the object's Button to whichever callback is set at that moment, and switches
 * the whole object on or off.
 */
#include "framework/screens/ScrollButtonControl.h"

#include "engine/objects/Beside.h"
#include "engine/objects/Object.h"
#include "engine/widgets/Button.h"

namespace framework {

void ScrollButtonControl::OnCreate() {
    engine::Beside<engine::Button>(*this).onClick.Connect(this, [this] { onClickCallback(); });
}

void ScrollButtonControl::SetShown(bool on) { Owner()->SetActive(on); }

}  // namespace framework
