#include "framework/store/wheel/RewardAlertController.h"

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"

namespace framework {

void RewardAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Reward/Icon", icon).Needs("Reward/Name", name).Needs("Reward/Amount", amount);
}

void RewardAlertController::OnStart() {
    icon->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(Shown().icon);
    name->text = Shown().name;
    amount->text = Shown().amount;
}

}  // namespace framework
