#include "game/map/places/PlaceForUnit.h"

#include "engine/core/Waits.h"
#include "engine/map/SpriteView.h"
#include "engine/map/TouchShape.h"
#include "engine/objects/Object.h"
#include "game/map/Castle.h"
#include "game/players/PlayerController.h"
#include "game/units/fight/FightUnit.h"

namespace game {

namespace {

constexpr engine::Color taken{1, 0.49f, 0.01f};
constexpr float onThePlace = 0.2f;

}  // namespace

void PlaceForUnit::OnStartInit() {
    MapObject::OnStartInit();
    isNotDestroy = true;
    if (const auto* castle = Owner()->Parent() ? Owner()->Parent()->GetAbove<Castle>() : nullptr) {
        PlayerId = castle->PlayerId;
        AttachedPlayerController = castle->AttachedPlayerController;
        Map = castle->Map;
    }
    spriteRender = Owner()->Get<engine::SpriteView>();
    if (spriteRender)
        saveColor = spriteRender->color;
}

// Only the post's own player can use it. For others, a tap on the post is a tap on the ground.
void PlaceForUnit::OnInitComplete() {
    MapObject::OnInitComplete();
    if (spriteRender)
        spriteRender->SetEnabled(IsLocal());
    if (auto* shape = Owner()->Get<engine::TouchShape>())
        shape->SetEnabled(IsLocal());
}

void PlaceForUnit::MoveToPlace() {
    if (!AttachedPlayerController || isUnitHere || AttachedPlayerController->Selection.SelectedUnits().empty())
        return;
    auto* unit = dynamic_cast<FightUnit*>(AttachedPlayerController->Selection.SelectedUnits().back());
    if (!unit)
        return;
    unit->ClearTargets(true);  // otherwise the unit would leave the post at once for its last order
    unit->MoveToTarget(
        {.target = Position(), .minDistance = onThePlace, .afterEndMove = [place = engine::Ref(this), unit] {
             constexpr float near = 1;  // a unit that was stopped farther away isn't at the post
             if (place && !place->isUnitHere && engine::Distance(unit->Position(), place->Position()) < near)
                 place->Start(place->WaitWhenUnitGone(unit));
         }});
}

engine::Task<> PlaceForUnit::WaitWhenUnitGone(engine::Ref<FightUnit> unit) {
    isUnitHere = true;
    if (spriteRender)
        spriteRender->color = taken;
    AttachedPlayerController->Selection.OnDeselectUnit(*unit);
    co_await engine::Seconds(1);
    const engine::Vec3 post = unit ? unit->Position() : engine::Vec3();
    co_await engine::Until([&] { return !unit || !engine::Same(unit->Position(), post); });
    isUnitHere = false;
    if (spriteRender)
        spriteRender->color = saveColor;
}

}  // namespace game
