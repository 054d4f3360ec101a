#include "game/ui/meta/OpensHouse.h"

#include "game/flow/Lessons.h"

namespace game {

void OpensHouse::Open() {
    Lessons::Get().DoWhenTutorAvailable([this] { OpensWindow::Open(); });
}

}  // namespace game
