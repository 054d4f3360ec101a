/*
 * Builds the three sequences that animate one piece: movement, scale and alpha. They run side by
 * side and are matched only by their durations, so a change to the timing of one must be repeated
 * in the others.
 */
#include "framework/store/drops/DropItemView.h"

#include "engine/base/Archive.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"

namespace framework {

using engine::Animate;
using engine::CanvasGroup;
using engine::Sequence;

void DropItemView::Describe(engine::Archive& archive) { archive("canvasGroup", canvasGroup); }

Sequence DropItemView::MoveAnimationSequence(const AnimationSettings& settings, float waitDelta,
                                             engine::Vec3 receiverPos) {
    engine::Vec3 drifted = settings.startOffsetPos;
    // The piece sinks slowly while it waits for the others.
    drifted.y -= waitDelta;
    Sequence sequence(Owner());
    sequence.Pause(settings.appearPause);
    sequence.Then(MoveLocal(Owner(), settings.startOffsetPos, settings.appearTime));
    sequence.Then(MoveLocal(Owner(), drifted, settings.waitNextPauseTime));
    sequence.Then(MoveLocal(Owner(), receiverPos, settings.disappearTime).With(engine::Ease::InExpo));
    return sequence;
}

Sequence DropItemView::ScaleAnimationSequence(const AnimationSettings& settings) {
    Sequence sequence(Owner());
    sequence.Pause(settings.appearPause);
    // The scale isn't reduced again at the end; only the alpha hides the piece.
    sequence.Then(Scale(Owner(), {1, 1}, settings.HalfAppearTime()));
    return sequence;
}

Sequence DropItemView::AlphaAnimationSequence(const AnimationSettings& settings) {
    Sequence sequence(Owner());
    sequence.Pause(settings.appearPause);
    sequence.Then(Animate(canvasGroup.Get(), &CanvasGroup::alpha, 1, settings.HalfAppearTime()));
    // Makes the fade end at the moment of arrival, given that two HalfAppearTime make one
    // appearTime. With times of 0.3, 0.7 and 0.6, both sequences end 1.6 s after appearPause.
    sequence.Pause(settings.waitNextPauseTime + settings.HalfAppearTime() + settings.disappearTime -
                   settings.AlphaDisappearTime());
    sequence.Then(Animate(canvasGroup.Get(), &CanvasGroup::alpha, 0, settings.AlphaDisappearTime()));
    return sequence;
}

}  // namespace framework
