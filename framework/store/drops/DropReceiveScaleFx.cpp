/*
 * Makes the object swell and shrink back whenever its receiver reports a delivered item.
 */
#include "framework/store/drops/DropReceiveScaleFx.h"

#include "engine/base/Archive.h"
#include "engine/objects/Object.h"
#include "engine/tweens/Animate.h"
#include "framework/store/drops/DropItemReceiver.h"

namespace framework {

void DropReceiveScaleFx::Describe(engine::Archive& archive) { archive("animScale", animScale)("animTime", animTime); }

void DropReceiveScaleFx::OnStart() {
    startScale = Owner()->LocalScale();
    if (auto* receiver = Owner()->Get<DropItemReceiver>())
        receiver->OnItemDelivered.Connect(this, &DropReceiveScaleFx::Pulse);
}

void DropReceiveScaleFx::Pulse() {
    // The next item may land during a pulse. The old one is stopped so that two don't set the
    // scale together, and the way back leads to startScale, so interrupted pulses don't add up.
    currentSequence.Stop();
    engine::Sequence pulse(Owner());
    pulse.Then(engine::Scale(Owner(), animScale, animTime * 0.5f));
    pulse.Then(engine::Scale(Owner(), startScale, animTime * 0.5f));
    currentSequence = pulse;
}

}  // namespace framework
