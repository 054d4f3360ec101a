/*
 * Shows one unit or tower in full and sells its next level. LoadUnitInfo sets selectUnit and fills
 * what does not depend on the level, then ShowLevel fills the rest: the card count, the rows from
 * Params and the offer on the upgrade button. A purchase comes back through onBought, which runs
 * ShowLevel again, marks the changed rows and celebrates. LoadUnitInfo has to come first, since
 * ShowLevel and Params read selectUnit without a check.
 */
#include "game/ui/meta/houses/HouseMenuInfo.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/sound/SoundClip.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "framework/uikit/Rows.h"
#include "game/common/FormatDigits.h"
#include "game/common/P.h"
#include "game/common/PlayParticle.h"
#include "game/common/SoundManager.h"
#include "game/data/InfoUnit.h"
#include "game/data/InfoUpgrade.h"
#include "game/data/MainGameData.h"
#include "game/data/PoolCardData.h"
#include "game/data/PropertyFormat.h"
#include "game/ui/kit/PriceButton.h"
#include "game/ui/meta/houses/CardState.h"
#include "game/ui/meta/houses/EffectItem.h"
#include "game/ui/meta/houses/PerkBonus.h"
#include "game/ui/meta/houses/SpineMenuLoader.h"
#include "game/ui/meta/store/Prices.h"
#include "game/units/Effect.h"
#include "game/units/EffectModel.h"
#include "game/units/UpgradeWorker.h"

namespace game {

void HouseMenuInfo::Describe(engine::Archive& archive) {
    archive.Needs("Title", nameUnit).Needs("Params/Text", descUnit).Needs("Rare/Title", rareTypeText);
    archive.Needs("Age/Icon", ageIcon).Needs("Pivot/Unit", figure).Needs("Cards/Level/Amount", levelText);
    archive.Needs("Cards/Fill", fillImg).Needs("Cards/Bar/Amount", textCards).Needs("Rows", params);
    archive.Needs("Effects", effectParam).Needs("Effects/Content", effects).Needs("Targets/Content", targets);
    archive.Needs("Upgrade", upgradeButton).Needs("Upgrade/Title", upgradeText);
    archive.Needs("Sparks", sparks)("upgradeSound", upgradeSound);
    archive.Needs("NoCards", noCardsPlug).Needs("NoCards/Text", textLockButton);
}

void HouseMenuInfo::OnStart() {
    LeadToPacks(*upgradeButton);
    upgradeButton->onBought.Connect(this, [this] {
        // The old rows are moved out first, because ShowLevel overwrites shown with the new ones.
        const std::vector<ParamItem::Param> before = std::move(shown);
        ShowLevel();
        // Rows are matched by position and compared as formatted, so a change too small to alter
        // the text is not marked.
        for (std::size_t i = 0; i < shown.size(); ++i)
            shown[i].hasGrown = shown[i].value != before.at(i).value;
        // ShowLevel has drawn these rows already, but without the marks.
        params->Show<ParamItem>(shown);
        Celebrate();
    });
}

void HouseMenuInfo::Celebrate() const {
    constexpr engine::Vec2 height{0, 60};
    constexpr float rises = 0.16f;  // seconds
    // Without a sound manager the rest of the celebration still plays.
    if (!SoundManager::IsNull())
        SoundManager::Get()->PlaySound(upgradeSound);
    sparks->Play();
    auto* jumper = figure->Owner()->Get<engine::UiRect>();
    // Ends a running jump before the position is read: after two quick purchases the second jump
    // would otherwise take a point in mid-air for its ground.
    engine::CompleteTweens(jumper);
    engine::Animate(jumper, &engine::UiRect::position, jumper->position + height, rises).Repeat(2, true);
    engine::Object* number = levelText->Owner()->Parent();
    engine::CompleteTweens(number);
    engine::Punch(number, {0.5f, 0.5f}, 0.5f);
}

void HouseMenuInfo::LoadUnitInfo(const ModelSpawnMapObject& unit) {
    selectUnit = &unit;
    unit.UpgradeToStartLevel();
    CardState(unit).Look();
    nameUnit->text = unit.GetNameFromLocale();
    descUnit->text = unit.GetDescFromLocale();
    PoolCardData(false, true).SetTextRareName(*rareTypeText, unit.idObject);
    const int age = P::Get().MenuUpgradeWorker->NeedLevelToOpenUnit(unit);
    ageIcon->sprite = engine::Assets::Get().LoadNow<engine::Sprite>("sprites/kit/age_" + std::to_string(age));
    figure->ShowSpine(unit);
    ShowAbilities();
    ShowLevel();
}

void HouseMenuInfo::ShowAbilities() {
    std::vector<EffectItem::Effect> names;
    for (const EffectModel& model : selectUnit->unitEffects)
        names.push_back({model.effect->LocalizedName(), model.effect->LocalizedDescription(model, *selectUnit)});
    effectParam->SetActive(!names.empty());
    effects->Show<EffectItem>(std::move(names));

    const auto& texts = engine::TextTable::Get();
    const auto* unit = dynamic_cast<const InfoUnit*>(selectUnit);  // a tower reaches all but houses
    // The list has been moved from, so its content is unspecified until this clear.
    names.clear();
    const auto add = [&](const std::string& key) {
        names.push_back({texts.Find(key + "_NAME"), texts.Find(key + "_DESC")});
    };
    if (!unit || unit->isAttackGround)
        add("ATTACK_GROUND_UNIT");
    if (!unit || unit->isAttackFly)
        add("ATTACK_FLY_UNIT");
    if (unit)
        add("ATTACK_BUILDING_UNIT");
    targets->Show<EffectItem>(std::move(names));
}

void HouseMenuInfo::ShowLevel() {
    const CardState state(*selectUnit);
    const int held = state.Held(), needed = state.Needed();
    levelText->text = std::to_string(state.Level());
    // With 5 of 10 cards the bar is half full, and with 12 of 10 min holds it at full. Where
    // needed is 0 the division is skipped: the bar is empty and the text gives only the held
    // cards.
    textCards->text = FormatDigits::Format(held) + (needed > 0 ? " / " + FormatDigits::Format(needed) : "");
    fillImg->fillAmount = needed > 0 ? std::min(1.0f, static_cast<float>(held) / static_cast<float>(needed)) : 0;
    shown = Params();
    params->Show<ParamItem>(shown);

    upgradeButton->offer = state.NextStep();
    // This refers into the button's own offer, which must therefore not be replaced before the
    // last use below.
    const std::string& refusal = upgradeButton->offer.refusal;
    upgradeButton->Owner()->SetActive(refusal.empty());
    upgradeText->text = engine::TextTable::Get().Find(state.IsOpen() ? "UPGRADE" : "CREATE");
    noCardsPlug->SetActive(!refusal.empty());
    textLockButton->text = refusal;
}

// What the first step of its upgrade in battle adds to a tower.
static float BonusInBattle(const ModelSpawnMapObject& unit, UpgradableParam param) {
    if (unit.categorySpawnObject != CategorySpawnObject::Towers)
        return 0;
    const MainGameData& data = MainGameData::Get();
    for (const ModelMapObject* model : data.ReturnListByType(TypeMapObject::Upgrade)) {
        // The reference cast throws std::bad_cast for a model that is no InfoUpgrade, so the list
        // must hold nothing else.
        const auto& upgrade = dynamic_cast<const InfoUpgrade&>(*model);
        // The first fast upgrade that names this tower decides, and further ones add nothing. The
        // test for emptiness guards front.
        if (upgrade.fastUpgrade && !upgrade.upgradeParam.empty() &&
            std::ranges::any_of(upgrade.unitsUpgradeRef,
                                [&](const ObjectNameSerialize& name) { return data.GetModelFromName(name) == &unit; }))
            return upgrade.upgradeParam.front().GetProperty(param).GetValueFloat();
    }
    return 0;
}

std::vector<ParamItem::Param> HouseMenuInfo::Params() const {
    const UpgradeWorker& levels = *P::Get().MenuUpgradeWorker;
    const CardState state(*selectUnit);
    const auto value = [&](UpgradableParam param) {
        return levels.GetPropertyDataByName(selectUnit->idObject, param).GetValueFloat() +
               BonusInBattle(*selectUnit, param);
    };
    const auto growing = [&](const char* name, const char* icon, UpgradableParam param) {
        const bool isAttack = param == UpgradableParam::Attack;
        // Only attack and HP can have a perk; the other rows pass null to WithPerk.
        const char* perk = isAttack || param == UpgradableParam::HP ? state.Perk(isAttack) : nullptr;
        const float now = WithPerk(value(param), perk);
        ParamItem::Param row{name, icon, PropertyFormat().Format(now)};
        float future = 0;
        const bool hasNext = levels.TryGetFuturePropertyValue(selectUnit->idObject, param, future);
        // value includes the bonus as well, so without it here a tower's next level would look too
        // weak by that amount.
        future += BonusInBattle(*selectUnit, param);
        // A row gets a future only if the next level raises the value. The percentage is measured
        // against the next value: from 80 to 100 it is 100 - 80 / 100 * 100 = 20, not 25. A value
        // that starts from 0 would read as 100, hence the test of now.
        if (hasNext && future > value(param) && now > 0) {
            const float next = WithPerk(future, perk);
            row.future = PropertyFormat().Format(next);
            row.percent = PropertyFormat().Format(100 - now / next * 100);
        }
        return row;
    };
    const bool isUnit = selectUnit->categorySpawnObject == CategorySpawnObject::Units;
    std::vector<ParamItem::Param> params{
        {.name = "CASERNE_PARAM_1",
         .icon = "sprites/icons/tag",
         .value = PropertyFormat().Format(value(UpgradableParam::Price)),
         .isPrice = true},
        isUnit ? growing("CASERNE_PARAM_5", "sprites/icons/squad", UpgradableParam::CountUnits)
               : growing("TOWERS_PARAM_4", "sprites/icons/target", UpgradableParam::RadiusAttack),
    };
    // A FireTime of 0 gets no row, so the list has four rows or five.
    if (const float time = value(UpgradableParam::FireTime); time > 0)
        params.push_back({"CASERNE_PARAM_4", "sprites/icons/fast", FormatAttackSpeed().Format(time)});
    params.push_back(growing("CASERNE_PARAM_2", "sprites/icons/sword", UpgradableParam::Attack));
    params.push_back(growing("CASERNE_PARAM_3", "sprites/icons/heart", UpgradableParam::HP));
    return params;
}

}  // namespace game
