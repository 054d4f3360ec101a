#include "game/ui/battle/panel/FastUpgradesBlock.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/widgets/Button.h"
#include "game/common/FormatDigits.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/players/PlayerController.h"
#include "game/ui/battle/panel/Ware.h"

namespace game {

void FastUpgradesBlock::Describe(engine::Archive& archive) {
    archive("fastUpgradeItem", fastUpgradeItem).Needs("List", listTransform);
}

void FastUpgradesBlock::OnStart() {
    listTransform->SetLocalPosition(engine::Vec2(Owner()->ToLocal(InitPosForList)));
    engine::Beside<engine::Button>(*this).onClick.Connect(this, [this] { engine::Destroy(Owner()); });
    for (const int id : NumUpgrades)
        if (const InfoUpgrade* upgrade = MainGameData::Get().FindUpgradeById(id); upgrade && PlayerController)
            AddRow(*upgrade);
}

void FastUpgradesBlock::AddRow(const InfoUpgrade& upgrade) {
    auto* item = engine::Instantiate(fastUpgradeItem.Get(), listTransform.Get());
    const engine::Object& row = *item->Owner();
    row.Child("Icon")->Get<engine::Image>()->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(upgrade.icon);
    row.Child("Title")->Get<engine::Text>()->text = upgrade.GetNameFromLocale();
    UpdatePrice(row, upgrade);
    item->onClick.Connect(this, [this, &upgrade] {
        if (PlayerController)
            Ware::Of(upgrade, *PlayerController)->Buy();
        engine::Destroy(Owner());
    });
}

void FastUpgradesBlock::UpdatePrice(const engine::Object& row, const InfoUpgrade& upgrade) const {
    row.Child("Price")->Get<engine::Text>()->text = FormatDigits::Format(Ware::Of(upgrade, *PlayerController)->Price());
}

}  // namespace game
