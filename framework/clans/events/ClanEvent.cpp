#include "framework/clans/events/ClanEvent.h"

namespace framework {

void ClanEvent::CheckEventStatus() {
    if (IsExecuted == EventInProccess())
        return;
    IsExecuted = !IsExecuted;
    if (IsExecuted)
        ExecuteEvent();
}

void ClanEvent::StopEvent() {
    IsExecuted = false;
    InvokeEventStateChanged();
}

}  // namespace framework
