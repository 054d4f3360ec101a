#include "game/ui/meta/chests/SpeedUpChestAlert.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/SkeletonData.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/uikit/Window.h"
#include "game/common/FormatDigits.h"
#include "game/common/P.h"
#include "game/data/ChestsData.h"
#include "game/data/MainGameData.h"
#include "game/flow/MenuChests.h"
#include "game/ui/meta/store/StoreMenu.h"

namespace game {

void SpeedUpChestAlert::Describe(engine::Archive& archive) {
    archive.Needs("Time", textTime).Needs("Content/Chest", skeletonGraphic);
    archive.Needs("Crystals", speedButton).Needs("Crystals/Price/Amount", priceSpeedUp);
}

void SpeedUpChestAlert::OnStart() {
    speedButton->onClick.Connect(this, &SpeedUpChestAlert::SpeedUp);
    if (place < 0)
        return;
    const ChestData& look = MainGameData::Get().chestsData->GetChestDataByType(MenuChests::At(place)->Type);
    skeletonGraphic->data = engine::Assets::Get().LoadNow<engine::SkeletonData>(look.spine);
    skeletonGraphic->Reset();
}

void SpeedUpChestAlert::OnUpdate() {
    if (place < 0)
        return;
    if (MenuChests::Opening() != place)
        return framework::Window::Of(*this)->Close();
    textTime->text = P::Get().FormatTime(MenuChests::SecondsLeft(place), true);
    priceSpeedUp->text = FormatDigits::Format(MenuChests::OpenNow(place).prices.front().amount);
}

void SpeedUpChestAlert::SpeedUp() {
    if (place < 0)
        return;
    if (!MenuChests::OpenNow(place).Buy())
        StoreMenu::ShowPacksFor(*this, CurrencyType::Crystal);
}

}  // namespace game
