#include "game/ui/meta/houses/cards/ParamItem.h"

#include <utility>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"

namespace game {

void ParamItem::Describe(engine::Archive& archive) {
    archive.Needs("Icon", icon).Needs("Title", nameText).Needs("End/Amount", valueText).Needs("Metal", metalIcon);
    archive.Needs("Arrow", arrow).Needs("Future", future).Needs("Future/Amount", futureValueText);
    archive.Needs("Percent", percent).Needs("Percent/Amount", differentPercent);
}

void ParamItem::Show(const Param& param) {
    icon->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(param.icon);
    nameText->text = engine::TextTable::Get().Find(param.name);
    valueText->text = param.value;
    futureValueText->text = param.future;
    differentPercent->text = "+" + param.percent + "%";
    metalIcon->SetActive(param.isPrice);
    if (param.hasGrown) {
        constexpr engine::Color green{0, 0.73f, 0.07f};
        const engine::Color usual = std::exchange(valueText->color, green);
        engine::Animate(valueText.Get(), &engine::Text::color, usual, 0.8f).RealTime();
    }
    for (const auto& part : {arrow, future, percent})
        part->SetActive(!param.future.empty());
}

}  // namespace game
