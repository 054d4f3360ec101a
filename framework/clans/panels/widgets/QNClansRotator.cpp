/*
 * Turns its object in proportion to the time since the last frame, so the speed doesn't depend on
 * the frame rate.
 */
#include "framework/clans/panels/widgets/QNClansRotator.h"

#include "engine/base/Archive.h"
#include "engine/core/Clock.h"
#include "engine/objects/Object.h"

namespace framework {

void QNClansRotator::Describe(engine::Archive& archive) { archive("speed", speed); }

void QNClansRotator::OnUpdate() { Owner()->SetLocalTurn(Owner()->LocalTurn() - speed * engine::Clock::Get().Delta()); }

}  // namespace framework
