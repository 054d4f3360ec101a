#include "framework/screens/ScrollButtonControl.h"

#include "engine/objects/Object.h"
#include "engine/widgets/Button.h"

namespace framework {

void ScrollButtonControl::OnCreate() {
    Owner()->Get<engine::Button>()->onClick.Connect(this, [this] { onClickCallback(); });
}

void ScrollButtonControl::SetShown(bool on) { Owner()->SetActive(on); }

}  // namespace framework
