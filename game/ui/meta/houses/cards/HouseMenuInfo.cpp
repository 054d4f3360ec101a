#include "game/ui/meta/houses/cards/HouseMenuInfo.h"

#include <cmath>

#include "engine/assets/Assets.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "framework/uikit/Rows.h"
#include "game/common/P.h"
#include "game/common/PlayParticle.h"
#include "game/data/units/InfoUnit.h"
#include "game/data/units/PropertyFormat.h"
#include "game/ui/kit/Celebrate.h"
#include "game/ui/kit/PriceButton.h"
#include "game/ui/meta/houses/cards/CardProgress.h"
#include "game/ui/meta/houses/cards/CardState.h"
#include "game/ui/meta/houses/cards/EffectItem.h"
#include "game/ui/meta/houses/cards/RareTypeBadge.h"
#include "game/ui/meta/houses/cards/SpineMenuLoader.h"
#include "game/ui/meta/store/Prices.h"
#include "game/units/Effect.h"
#include "game/units/EffectModel.h"
#include "game/units/UpgradeWorker.h"

namespace game {

void HouseMenuInfo::Describe(engine::Archive& archive) {
    archive.Needs("Title", nameUnit).Needs("Params/Text", descUnit).Needs("Rare", rareTypeBadge);
    archive.Needs("Pivot/Unit", figure).Needs("Cards", bigCardProgress).Needs("Cards/Level", level);
    archive.Needs("Rows", params);
    archive.Needs("Effects", effectParam).Needs("Effects/Content", effects).Needs("Targets", targetParam);
    archive.Needs("Targets/Content", targets);
    archive.Needs("Upgrade", upgradeButton).Needs("Upgrade/Title", upgradeText);
    archive.Needs("Sparks", sparks).Needs("NoCards", noCardsPlug).Needs("NoCards/Text", textLockButton);
}

void HouseMenuInfo::OnStart() {
    LeadToPacks(*upgradeButton);
    upgradeButton->onBought.Connect(this, &HouseMenuInfo::UpdateView);
}

void HouseMenuInfo::UpdateView() {
    const std::vector<ParamItem::Param> before = std::move(shown);
    UpdateProgress();
    for (std::size_t i = 0; i < shown.size(); ++i)
        shown[i].hasGrown = shown[i].value != before.at(i).value;
    params->Show<ParamItem>(shown);
    Celebrate();
}

void HouseMenuInfo::Celebrate() const {
    constexpr engine::Vec2 height{0, 60};
    constexpr float rises = 0.16f;
    sparks->Play();
    auto* jumper = figure->Owner()->Get<engine::UiRect>();
    engine::CompleteTweens(jumper);
    engine::Animate(jumper, &engine::UiRect::position, jumper->position + height, rises).Repeat(2, true);
    game::Celebrate(*level);
}

void HouseMenuInfo::LoadUnitInfo(const ModelSpawnMapObject& unit) {
    selectUnit = &unit;
    unit.UpgradeToStartLevel();
    CardState(unit).MarkSeen();
    nameUnit->text = unit.GetNameFromLocale();
    descUnit->text = unit.GetDescFromLocale();
    rareTypeBadge->SetRare(unit);
    figure->ShowSpine(unit);
    ShowAbilities();
    UpdateProgress();
}

void HouseMenuInfo::ShowAbilities() {
    std::vector<EffectItem::Effect> names;
    for (const EffectModel& model : selectUnit->unitEffects)
        names.push_back({model.effect->LocalizedName(), model.effect->LocalizedDescription(model, *selectUnit)});
    effectParam->SetActive(!names.empty());
    effects->Show<EffectItem>(std::move(names));

    const auto& texts = engine::TextTable::Get();
    // null for towers
    const auto* unit = dynamic_cast<const InfoUnit*>(selectUnit);
    names.clear();
    const auto add = [&](const std::string& key) {
        names.push_back({texts.Find(key + "_NAME"), texts.Find(key + "_DESC")});
    };
    if (!unit || unit->isAttackFly)
        add("ATTACK_FLY_UNIT");
    if (!unit || unit->isAttackGround)
        add("ATTACK_GROUND_UNIT");
    if (unit)
        add("ATTACK_BUILDING_UNIT");
    targetParam->SetActive(ValueOf(UpgradableParam::Attack) > 0);
    targets->Show<EffectItem>(std::move(names));
}

void HouseMenuInfo::UpdateProgress() {
    const CardState state(*selectUnit);
    bigCardProgress->UpdateProgress(*selectUnit);
    shown = Params();
    params->Show<ParamItem>(shown);

    upgradeButton->offer = state.NextStep();
    const std::string& refusal = upgradeButton->offer.refusal;
    upgradeButton->Owner()->SetActive(refusal.empty());
    upgradeText->text = engine::TextTable::Get().Find(state.IsOpen() ? "UPGRADE" : "CREATE");
    noCardsPlug->SetActive(!refusal.empty());
    textLockButton->text = refusal;
}

void HouseMenuInfo::AddParamItem(const char* paramName, UpgradableParam key, const char* icon, bool percentActive) {
    paramItems.push_back({paramName, key, icon, percentActive});
}

float HouseMenuInfo::ValueOf(UpgradableParam key) const {
    return P::Get().MenuUpgradeWorker->GetPropertyDataByName(selectUnit->idObject, key).GetValueFloat();
}

std::vector<ParamItem::Param> HouseMenuInfo::Params() const {
    std::vector<ParamItem::Param> rows;
    for (const Row& row : paramItems) {
        const float own = ValueOf(row.key);
        if (own > 0)
            rows.push_back(ParamOf(row, own));
    }
    return rows;
}

static float Readable(float value) { return value < 100 ? std::nearbyint(value * 10) / 10 : std::nearbyint(value); }

ParamItem::Param HouseMenuInfo::ParamOf(const Row& row, float own) const {
    const bool isTime = row.key == UpgradableParam::FireTime;
    const auto format = [isTime](float value) {
        return isTime ? FormatAttackSpeed().Format(value) : PropertyFormat().Format(Readable(value));
    };
    const float age = deltaValueForAge(row.key, own), now = own + age + perkValue(row.key, own);
    ParamItem::Param param{.name = row.name, .icon = row.icon, .value = format(now)};
    param.isPrice = row.key == UpgradableParam::Price;
    float future = 0;
    if (row.percentActive && now > 0 &&
        P::Get().MenuUpgradeWorker->TryGetFuturePropertyValue(selectUnit->idObject, row.key, future) && future > own) {
        future += age + perkValue(row.key, future);
        param.future = format(future);
        param.percent = PropertyFormat().Format(std::nearbyint(future / now * 100 - 100));
    }
    return param;
}

}  // namespace game
