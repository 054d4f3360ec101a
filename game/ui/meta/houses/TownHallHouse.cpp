#include "game/ui/meta/houses/TownHallHouse.h"

#include <algorithm>

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "framework/uikit/Rows.h"
#include "game/common/IGameMessage.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoUnit.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/progress/Saves.h"
#include "game/ui/kit/Celebrate.h"
#include "game/ui/kit/PriceButton.h"
#include "game/ui/meta/alerts/TopUiAlerts.h"
#include "game/ui/meta/houses/AgeButton.h"
#include "game/ui/meta/houses/AvailableCardItem.h"
#include "game/ui/meta/houses/TowersHouse.h"
#include "game/ui/meta/houses/TownHall.h"
#include "game/ui/meta/houses/UpgradeParamTownhall.h"
#include "game/ui/meta/store/Prices.h"
#include "game/units/UpgradeWorker.h"

namespace game {

// No castle can reach the fifth age or a later one yet.
static bool IsLocked(int age) { return age >= 4; }

void TownHallHouse::Describe(engine::Archive& archive) {
    archive.Needs("Ages", ages).Needs("Tiles", tiles).Needs("Params/Content", params).Needs("Castles", iconsCastle);
    archive.Needs("Slots/Amount", countSlots).Needs("Values/Workers/Amount", countWorkers);
    archive.Needs("Level/Title", levelCastle).Needs("Level/Upgrade", upgradeButton);
    archive.Needs("Level/Locked", lockButtonUpgrade).Needs("Level/Locked/Text", lockButtonUpgradeText);
}

void TownHallHouse::OnStart() {
    LeadToPacks(*upgradeButton);
    upgradeButton->onBought.Connect(this, [this] { Celebrate(*levelCastle->Owner()); });
    P::Get().MenuUpgradeWorker->UpdateComplete.Connect(this, [this](const InfoUpgrade&) { UpdateLevelCastle(); });
    ages->onPress.Connect(this, [this](std::size_t age) { SelectAge(static_cast<int>(age)); });
    tiles->onPress.Connect(this, [this](std::size_t at) { ShowAlert(*CreateAvailableList(currentAge).at(at)); });
    params->Show<UpgradeParamTownhall>(std::vector(TownHall::Strengths.begin(), TownHall::Strengths.end()));
    UpdateLevelCastle();
    SelectAge(0);
}

void TownHallHouse::UpdateLevelCastle() {
    const TownHall castle;
    Publish(EmptyMsg(MessageID::CheckPriceOnButtonsTownhall));
    levelCastle->text = engine::TextTable::Get().Find("SHORT_LVL", {castle.TownHallLevel()});
    upgradeButton->offer = castle.UpgradeCastle();
    ShowLockButton(upgradeButton->offer.refusal);
}

void TownHallHouse::ShowLockButton(const std::string& lockText) {
    upgradeButton->Owner()->SetActive(lockText.empty());
    lockButtonUpgrade->SetActive(!lockText.empty());
    lockButtonUpgradeText->text = lockText;
}

void TownHallHouse::CreateAges() {
    std::vector<AgeButton::Tab> tabs(P::Get().config->Collections.CastleAgesModel.size());
    for (int i = 0; i < std::ssize(tabs); ++i)
        tabs[i] = {i, i == currentAge, IsLocked(i)};
    ages->Show<AgeButton>(std::move(tabs));
}

void TownHallHouse::SelectAge(int ageNum) {
    if (IsLocked(ageNum)) {
        const auto& texts = engine::TextTable::Get();
        const std::string title = texts.Find("AGE_CLOSE", {P::Get().ToRoman(ageNum + 1)});
        return TopUiAlerts::Get()->ShowAgeAlert(title, {});
    }
    currentAge = ageNum;
    CreateAges();

    const CastleAgesModel& age = P::Get().config->Collections.CastleAgesModel.at(ageNum);
    for (engine::Object* icon : iconsCastle->Children())
        icon->SetActive(icon->Index() == ageNum);
    countSlots->text = std::to_string(age.CountSlots);
    countWorkers->text = std::to_string(age.CountWorkers);
    tiles->Show<AvailableCardItem>(CreateAvailableList(ageNum));
}

std::vector<const ModelMapObject*> TownHallHouse::CreateAvailableList(int ageNum) {
    const MainGameData& data = MainGameData::Get();
    const CastleAgesModel& age = P::Get().config->Collections.CastleAgesModel.at(ageNum);
    const UpgradeWorker& levels = *P::Get().MenuUpgradeWorker;
    std::vector<const ModelMapObject*> available;
    for (TypeSelectedIcon squad :
         {TypeSelectedIcon::SquadFight, TypeSelectedIcon::SquadArrow, TypeSelectedIcon::SquadWizard})
        if (const auto units = data.ReturnListUnitBySelectedType(squad);
            !units.empty() && !levels.CheckLockUnitOrBuildInAge(*units.front(), age))
            available.push_back(units.front());
    int towers = Saves::Get().GetBoolean(TowersHouse::isShown) ? 2 : 0;  // a deck has two slots for towers
    for (const ModelMapObject* model : data.ReturnListByType(TypeMapObject::Building))
        if (dynamic_cast<const ModelSpawnMapObject&>(*model).categorySpawnObject == CategorySpawnObject::Towers &&
            towers-- > 0 && !levels.CheckLockUnitOrBuildInAge(*model, age))
            available.push_back(model);
    for (const ModelMapObject* model : data.ReturnListByType(TypeMapObject::Upgrade))
        if (model->isShowInLeftPanel && !levels.CheckLockUpgradeInAge(dynamic_cast<const InfoUpgrade&>(*model), age))
            available.push_back(model);
    return available;
}

void TownHallHouse::ShowAlert(const ModelMapObject& model) const {
    if (const auto* card = dynamic_cast<const ModelSpawnMapObject*>(&model))
        TopUiAlerts::Get()->ShowAlertSlot(*card);
    else
        TopUiAlerts::Get()->ShowAlertUpgrade(dynamic_cast<const InfoUpgrade&>(model), currentAge);
}

int TownHallHouse::News() const {
    const TownHall castle;
    const auto canBuy = [&castle](const TownHall::Strength& strength) {
        return castle.UpgradeParam(strength).WhyNot().empty();
    };
    return castle.UpgradeCastle().WhyNot().empty() +
           static_cast<int>(std::ranges::count_if(TownHall::Strengths, canBuy));
}

}  // namespace game
