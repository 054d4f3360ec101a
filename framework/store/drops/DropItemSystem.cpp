/*
 * Turns one drop into a burst of flying pieces. It picks the builder and the receiver by tag,
 * converts both places to the local coordinates of one parent, and gives each piece separate
 * sequences for movement, scale and alpha. The movement ends by handing the piece back to its
 * builder and telling the receiver. A builder must be registered before the drop, or nothing is
 * shown; without a receiver the pieces still fly. Overlapping drops share piecesInFlight, which
 * limits how many pieces a random drop may add.
 */
#include "framework/store/drops/DropItemSystem.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Archive.h"
#include "engine/base/Random.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/map/Camera.h"
#include "engine/objects/Instantiate.h"
#include "framework/core/QNGC.h"
#include "framework/store/drops/DropItemReceiver.h"
#include "framework/store/drops/DropItemSystemFeature.h"
#include "framework/store/drops/DropItemView.h"
#include "framework/store/drops/DropItemViewBuilder.h"

namespace framework {

using engine::Random;
using engine::Ref;
using engine::UiRect;
using engine::Vec3;

// The upper bound is exclusive: the default 5 and 9 give 5 to 8 pieces.
int DropItemData::RandomItemsCount() const { return Random::Get().Range(MinItemsCount, MaxItemsCount); }

void DropItemSystemConfiguration::Describe(engine::Archive& archive) {
    archive("separationRadius", separationRadius)("minPauseMoveSpeed", minPauseMoveSpeed);
    archive("maxPauseMoveSpeed", maxPauseMoveSpeed)("maxItems", maxItems)("pauseBetweenItems", pauseBetweenItems);
    archive("appearTime", appearTime)("disappearTime", disappearTime);
}

DropItemSystem* DropItemSystem::Active() {
    const auto* feature = QNGC::IsInternalInitiated() ? QNGC::Feature<DropItemSystemFeature>() : nullptr;
    return feature ? feature->System() : nullptr;
}

void DropItemSystem::OnDestroy() {
    // The delivery callbacks hold a bare pointer to this system, so its sequences must not outlive
    // it.
    for (engine::Tween& sequence : runningSequences)
        sequence.Stop();
}

// Erases the entry before inserting it, so registering again moves it to the front without a
// duplicate. Searches start at the front, which is why the latest registration wins. Dead
// references are dropped on the way.
template <class T>
static void PutFirst(std::vector<Ref<T>>& list, T* one) {
    std::erase(list, nullptr);
    std::erase(list, one);
    list.insert(list.begin(), one);
}

void DropItemSystem::RegisterReceiver(DropItemReceiver* receiver) { PutFirst(receivers, receiver); }
void DropItemSystem::UnregisterReceiver(DropItemReceiver* receiver) { std::erase(receivers, receiver); }
void DropItemSystem::RegisterViewBuilder(DropItemViewBuilder* builder) { PutFirst(viewBuilders, builder); }
void DropItemSystem::UnregisterViewBuilder(DropItemViewBuilder* builder) { std::erase(viewBuilders, builder); }

DropItemViewBuilder* DropItemSystem::BuilderFor(const std::string& dropTag) const {
    for (const Ref<DropItemViewBuilder>& builder : viewBuilders)
        if (builder && builder->DropTag == dropTag)
            return builder.Get();
    return nullptr;
}

Vec3 DropItemSystem::WorldToTargetLocalPoint(Vec3 globalPos, const engine::Camera* camera, UiRect& parent) const {
    const Ref<engine::Canvas> canvas = engine::Canvas::Above(*parent.Owner());
    const engine::Camera* own = canvas ? canvas->CameraNow() : nullptr;
    // Without a camera the place already lies on the canvas, so a plain conversion is enough.
    // Otherwise the point goes through the screen, because the scene's camera and the canvas's own
    // may differ.
    if (!camera)
        return parent.Owner()->ToLocal(globalPos);
    return ScreenToLocal(parent, camera->ToScreen(globalPos), own);
}

void DropItemSystem::DropItem(const DropItemData& dropItem, DropItemReceiver* receiver, UiRect* parent,
                              int maxItemsAmount, int overrideItemsCount) {
    DropItemViewBuilder* builder = BuilderFor(dropItem.DropTag);
    if (!builder || (!parent && !builder->Parent))
        return;
    UiRect& root = parent ? *parent : *builder->Parent;
    // With a limit of 15 and 12 pieces in flight, room is 3. An override can push the number in
    // flight above the limit; room is then negative and the loop below doesn't run.
    const int room = (maxItemsAmount == -1 ? config.maxItems : maxItemsAmount) - piecesInFlight;
    const int count = overrideItemsCount != 0 ? overrideItemsCount : std::min(dropItem.RandomItemsCount(), room);
    if (!receiver) {
        const auto fits = std::find_if(receivers.begin(), receivers.end(), [&](const Ref<DropItemReceiver>& one) {
            return one && one->DropTag == dropItem.DropTag && one->TypeEquals(dropItem);
        });
        receiver = fits == receivers.end() ? nullptr : fits->Get();
    }
    const Vec3 start = WorldToTargetLocalPoint(dropItem.GlobalPos, dropItem.TargetCamera.Get(), root);
    // Without a receiver the pieces fly to the origin of the parent's local coordinates.
    const Vec3 end =
        receiver ? WorldToTargetLocalPoint(receiver->Owner()->Position(), receiver->targetCamera.Get(), root) : Vec3();
    // Only -1 selects the configured pause, compared with a tolerance because it is a float. 0 is
    // a valid pause: all pieces then appear together.
    const float pause =
        std::abs(dropItem.PauseBetweenItems + 1) > 0.001f ? dropItem.PauseBetweenItems : config.pauseBetweenItems;
    const float radius = dropItem.SeparationRadius != 0 ? dropItem.SeparationRadius : config.separationRadius;
    // Finished sequences are removed only here, at the next drop; without this the list would keep
    // growing.
    std::erase_if(runningSequences, [](const engine::Tween& sequence) { return !sequence.IsRunning(); });
    for (int i = 0; i < count; ++i) {
        DropItemView* view = builder->TakeItem(dropItem, root);
        // Pieces that were already launched fly on. The counter is raised only after this check,
        // so it counts real pieces.
        if (!view)
            return;
        ++piecesInFlight;
        view->Owner()->SetLocalPosition(start);
        // Keeps the piece invisible at the start until its own appearPause is over.
        view->Owner()->SetLocalScale({0, 0});
        if (view->canvasGroup)
            view->canvasGroup->alpha = 0;
        const auto place = static_cast<float>(i);
        constexpr float breath = 0.2f;
        // The wait covers the pauses of all pieces, so the first leaves only after the last has
        // burst out. With 5 pieces, a pause of 0.1 and an appearTime of 0.3, the wait is 0.7: the
        // first leaves at 1.0 s, while the last is in place at 0.7 s.
        const AnimationSettings settings{.appearTime = config.appearTime,
                                         .appearPause = pause * place,
                                         .startOffsetPos = start + Vec3(Random::Get().InCircle() * radius),
                                         .waitNextPauseTime = breath + pause * static_cast<float>(count),
                                         .disappearTime = config.disappearTime};
        const float drift =
            settings.waitNextPauseTime * Random::Get().Range(config.minPauseMoveSpeed, config.maxPauseMoveSpeed);
        engine::Sequence flight = view->MoveAnimationSequence(settings, drift, end);
        flight.OnEnd([self = Ref(this)] {
            if (self)
                --self->piecesInFlight;
        });
        flight.Call([this, tag = dropItem.DropTag, view = Ref(view), receiver = Ref(receiver)] {
            if (view)
                Deliver(tag, *view, receiver);
        });
        runningSequences.push_back(flight);
        runningSequences.push_back(view->ScaleAnimationSequence(settings));
        runningSequences.push_back(view->AlphaAnimationSequence(settings));
    }
}

// Runs once for each piece that arrives, so a drop of 5 raises the event up to 5 times. The
// builder is looked up again because it may have been unregistered during the flight; the piece is
// then destroyed instead of being given back.
void DropItemSystem::Deliver(const std::string& dropTag, DropItemView& view, Ref<DropItemReceiver> receiver) {
    if (DropItemViewBuilder* builder = BuilderFor(dropTag))
        builder->AddItem(&view);
    else
        engine::Destroy(view.Owner());
    if (receiver)
        receiver->OnItemDelivered.Raise();
}

}  // namespace framework
