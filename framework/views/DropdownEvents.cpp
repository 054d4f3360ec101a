/*
 * Polls the Dropdown at each update and raises the event only if its open state differs from the
 * previous update.
 */
#include "framework/views/DropdownEvents.h"

#include <utility>

#include "engine/objects/Pick.h"
#include "engine/widgets/Dropdown.h"

namespace framework {

void DropdownEvents::OnUpdate() {
    const bool now = Owner()->Get<engine::Dropdown>()->IsOpen();
    if (std::exchange(isOpen, now) != now)
        OnDropdownStateChanged.Raise(now);
}

}  // namespace framework
