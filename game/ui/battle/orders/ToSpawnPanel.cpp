#include "game/ui/battle/orders/ToSpawnPanel.h"

#include <utility>

#include "engine/map/Camera.h"
#include "engine/objects/Object.h"
#include "game/common/GameMessages.h"
#include "game/ui/battle/orders/ToSpawnButton.h"

namespace game {

void ToSpawnPanel::OnBattle() {
    buttons = Owner()->GetBelow<ToSpawnButton>();
    for (ToSpawnButton* button : buttons)
        button->WhenPressed(*this, [this, button] {
            if (!button->IsLit())
                Select(button->spawnPosition);
        });
    player->Selection.onCount.Connect(this, [this](int count) { ShowSquad(count > 0); });
    ShowSquad(false);
    Select(buttons.at(1)->spawnPosition);
    Show(false);
}

void ToSpawnPanel::ShowSquad(bool isShown) {
    for (ToSpawnButton* button : buttons)
        if (button->spawnPosition == ToSpawnPosition::ToSquad) {
            button->Owner()->SetActive(isShown);
            if (!isShown && button->IsLit())
                Choose(buttons.at(1)->spawnPosition);
        }
}

void ToSpawnPanel::Select(ToSpawnPosition position) {
    if (position != ToSpawnPosition::ToHere)
        Publish(EmptyMsg(MessageID::DeselectAllSpawnerItems));
    Choose(position);
}

void ToSpawnPanel::Choose(ToSpawnPosition position) {
    currentSpawnPosition = position;
    for (ToSpawnButton* button : buttons)
        button->Light(button->spawnPosition == position);
    Publish(StartShowingToCastleButtonMsg(Owner()->IsActive() && position == ToSpawnPosition::ToCastle));
    SetToHerePos(Owner()->IsActive() && position == ToSpawnPosition::ToHere);
}

void ToSpawnPanel::Show(bool isShown) {
    Owner()->SetActive(isShown);
    SetToHerePos(isShown && currentSpawnPosition == ToSpawnPosition::ToHere);
    Publish(StartShowingToCastleButtonMsg(isShown && currentSpawnPosition == ToSpawnPosition::ToCastle));
}

void ToSpawnPanel::SetToHerePos(bool isHere) {
    engine::Object& flag = *player->PointToFirstMove.front();
    const engine::Camera* camera = engine::Camera::Main();
    if (isHere && camera)
        flag.SetPosition(engine::Vec2(camera->Owner()->Position()));
    if (isHere != std::exchange(isFlagShown, isHere))
        flag.SetActive(isHere);
}

}  // namespace game
