#include "game/ui/meta/houses/UpgradeParamTownhall.h"

#include <cmath>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/core/Broker.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "game/common/IGameMessage.h"
#include "game/data/units/PropertyFormat.h"
#include "game/ui/kit/Celebrate.h"
#include "game/ui/kit/PriceButton.h"
#include "game/ui/meta/store/Prices.h"

namespace game {

static std::string Whole(float value) { return PropertyFormat().Format(std::nearbyint(value)); }

void UpgradeParamTownhall::Describe(engine::Archive& archive) {
    archive.Needs("Icon", icon).Needs("Title", nameText).Needs("Text", levelText).Needs("Upgrade", upgrade);
    archive.Needs("Values/Amount", value).Needs("Future", future).Needs("Future/Amount", futureValue);
    archive.Needs("Locked", notAvailableObj).Needs("Locked/Text", notAvailableText);
}

engine::Object* UpgradeParamTownhall::UpgradeButton() const { return upgrade->Owner(); }

void UpgradeParamTownhall::OnStart() {
    LeadToPacks(*upgrade);
    upgrade->onBought.Connect(this, [this] { Celebrate(*value->Owner()); });
    engine::Broker::Get().Connect(this, MessageID::CheckPriceOnButtonsTownhall,
                                  &UpgradeParamTownhall::CheckPriceEnough);
}

// Called after each upgrade: a higher level of the castle may unlock this strength's next upgrade.
void UpgradeParamTownhall::CheckPriceEnough(const IGameMessage&) { Show(strength); }

void UpgradeParamTownhall::Show(const TownHall::Strength& shown) {
    strength = shown;
    const TownHall castle;
    const auto& texts = engine::TextTable::Get();
    icon->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(strength.icon);
    nameText->text = texts.Find(strength.name);
    levelText->text = texts.Find("UPGRADE_LVL", {castle.Level(strength)});
    value->text = Whole(castle.Value(strength));
    const std::optional<float> next = castle.NextValue(strength);
    if (next)
        futureValue->text = Whole(*next);
    future->SetActive(next.has_value());

    upgrade->offer = castle.UpgradeParam(strength);
    const std::string& refusal = upgrade->offer.refusal;
    upgrade->Owner()->SetActive(refusal.empty());
    notAvailableObj->SetActive(!refusal.empty());
    notAvailableText->text = refusal;
}

}  // namespace game
