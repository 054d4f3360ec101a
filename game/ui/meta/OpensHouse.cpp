/*
 * Recounts a house's news when indicators change, and lets Lessons decide when a tap may open the
 * window.
 */
#include "game/ui/meta/OpensHouse.h"

#include "engine/core/Broker.h"
#include "game/common/GameMessages.h"
#include "game/progress/Lessons.h"

namespace game {

void OpensHouse::OnStart() {
    OpensWindow::OnStart();
    engine::Broker::Get().Connect(this, MessageID::UpdateIndicators, &OpensHouse::UpdateIndicator);
}

void OpensHouse::UpdateIndicator(const UpdateIndicatorsMsg& message) {
    // An empty key concerns every house, any other key only the house whose window it names.
    if (message.KeyUpg.empty() || message.KeyUpg == window)
        Count();
}

void OpensHouse::Open() {
    Lessons::Get().DoWhenTutorAvailable([this] { OpensWindow::Open(); });
}

}  // namespace game
