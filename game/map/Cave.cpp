/*
 * Runs a cave that takes in a limited number of workers. AddWorker and RemoveWorker keep the list,
 * and a change goes through DetectWorkersIndicate, which marks the taken places and lets ShowWork
 * choose the animation. MouseDown sends the selected workers in, and OnDestroy lets those in the
 * list out.
 */
#include "game/map/Cave.h"

#include <algorithm>
#include <utility>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "game/common/GameMessages.h"
#include "game/common/SpineAnimNames.h"
#include "game/map/HouseHitPoints.h"
#include "game/players/PlayerController.h"
#include "game/units/SpineAnimation.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/worker/Worker.h"

namespace game {

void Cave::Describe(engine::Archive& archive) {
    MapObject::Describe(archive);
    archive("door", door)("workerIndicators", workerIndicators);
}

void Cave::SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) {
    MapObject::SetAllParameters(upgradeWorker, isUpdateParameter);
    TakeHitPointsFromCastle(*this, upgradeWorker, UpgradableParam::HpCave);
    countWorkers = upgradeWorker.GetPropertyDataByName(idInConfig, UpgradableParam::CountWorkersInCave).GetValueInt();
}

void Cave::OnInitComplete() {
    MapObject::OnInitComplete();
    StartSpineIdleAnimation();
    if (!workerIndicators || workerIndicators->Children().empty())
        return;
    constexpr float apart = 0.5f;
    engine::Object* first = workerIndicators->Children().front();
    for (int i = 1; i < countWorkers; ++i)
        engine::Instantiate(first, workerIndicators.Get())->SetLocalPosition({apart * static_cast<float>(i), 0});
    // Shifts the row by half its length to centre it. Three places at 0, 0.5 and 1 move left by
    // 0.5.
    const engine::Vec3 left{apart * static_cast<float>(countWorkers - 1) / 2, 0};
    workerIndicators->SetLocalPosition(workerIndicators->LocalPosition() - left);
    DetectWorkersIndicate();
}

void Cave::OnDestroy() {
    MapObject::OnDestroy();
    isWorked = false;  // otherwise the leaving workers would stop the animation of its collapse
    // The list is emptied before the loop, so a worker who calls RemoveWorker on leaving finds
    // nothing to erase and can't disturb the iteration.
    for (const engine::Ref<Worker>& worker : std::exchange(workers, {}))
        if (worker)
            worker->HideWorker(false);
}

void Cave::DestroyMapObject() {
    if (IsLocal())  // the player may be looking elsewhere
        Publish(ShowFullScreenAlertMsg("", engine::TextTable::Get().Find("MINE_WAS_DESTROYED"), true));
    MapObject::DestroyMapObject();
}

// Without a door, workers head for the cave's own position.
engine::Vec3 Cave::Door() const { return door ? door->Position() : Position(); }

void Cave::AddWorker(Worker& worker) {
    // A worker who finds the cave full is ignored without notice.
    if (!IsFreePlaceForWorkers())
        return;
    workers.emplace_back(&worker);
    DetectWorkersIndicate();
}

void Cave::RemoveWorker(const Worker& worker) {
    // The places are drawn again only if the worker was really in the list.
    if (std::erase_if(workers, [&](const engine::Ref<Worker>& one) { return one == &worker; }) > 0)
        DetectWorkersIndicate();
}

void Cave::DetectWorkersIndicate() {
    const int places = workerIndicators ? static_cast<int>(workerIndicators->Children().size()) : 0;
    for (int place = 0; place < places; ++place) {
        // Places fill from the first one and don't belong to certain workers. With 2 workers and 3
        // places, 0 and 1 are taken, and if either worker leaves, place 1 becomes free.
        const bool isTaken = place < CountWorkers();
        ShowPlace(place, isTaken);
        onEnableIndicator.Raise(place, isTaken);
    }
    ShowWork();
}

void Cave::ShowWork() {
    // A worker in the list counts only while he is hiding, so this must run again when that
    // changes, not just when the list does.
    const bool isNow =
        std::ranges::any_of(workers, [](const engine::Ref<Worker>& worker) { return worker && worker->IsHiding(); });
    // The animation is started only on a change, so that it doesn't begin anew with each further
    // worker.
    if (isNow != std::exchange(isWorked, isNow))
        isNow ? StartSpineMiningAnimation() : StartSpineIdleAnimation();
}

void Cave::StartSpineIdleAnimation() const {
    if (spineAnimation)
        spineAnimation->PlaySpineAnimation(SpineAnimNames::Mine);
}

void Cave::StartSpineMiningAnimation() const {
    if (spineAnimation)
        spineAnimation->PlaySpineAnimation(SpineAnimNames::Mining);
}

void Cave::ShowPlace(int index, bool isTaken) {
    if (!workerIndicators || index < 0 || index >= std::ssize(workerIndicators->Children()))
        return;
    const auto& looks = workerIndicators->Children()[static_cast<std::size_t>(index)]->Children();
    // The first child is the look of a taken place, and the others form that of a free one. If the
    // place is taken, child 0 is shown and the rest are hidden; if it is free, it is the other way
    // round.
    for (std::size_t i = 0; i < looks.size(); ++i)
        looks[i]->SetActive((i == 0) == isTaken);
}

void Cave::MouseDown() {
    if (AttachedPlayerController)
        for (MapObject* unit : AttachedPlayerController->Selection.SelectedUnits())
            if (auto* worker = dynamic_cast<Worker*>(unit); worker && IsFreePlaceForWorkers())
                worker->DigIn(*this);
}

}  // namespace game
