#include "game/map/Chest.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "game/goods/MetaMoneyController.h"
#include "game/progress/Saves.h"
#include "game/units/UpgradeWorker.h"

namespace game {

void Chest::Describe(engine::Archive& archive) {
    MapObject::Describe(archive);
    archive("textAddGold", textAddGold);
}

void Chest::SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) {
    MapObject::SetAllParameters(upgradeWorker, isUpdateParameter);
    addGold = upgradeWorker.GetRewritePropertyDataByName(spawnId, UpgradableParam::Price).GetValueLong();
}

void Chest::OnDestroy() {
    MapObject::OnDestroy();
    if (!Initialized() || Health.Hp > 0)
        return;  // nobody has broken the chest open: it is removed because the battle is over
    MetaMoneyController::Get().Add(addGold);
    Saves::Get().Save();
    ShowGold();
}

void Chest::ShowGold() {
    constexpr float seconds = 0.8f;
    const engine::Vec3 rises{0, 2};
    engine::Text* text = engine::Instantiate(textAddGold.Get(), Position(), Owner()->Parent());
    if (!text)
        return;
    text->text = "+" + std::to_string(addGold);
    text->Owner()->SetActive(true);
    engine::Move(text->Owner(), Position() + rises, seconds);
    engine::Destroy(text->Owner(), seconds);
}

}  // namespace game
