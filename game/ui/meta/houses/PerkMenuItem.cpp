#include "game/ui/meta/houses/PerkMenuItem.h"

#include <algorithm>
#include <sstream>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "game/data/PerkModel.h"
#include "game/goods/PerksController.h"
#include "game/marketing/AnalyticManager.h"
#include "game/players/PerkProcessor.h"
#include "game/ui/kit/Celebrate.h"
#include "game/ui/kit/PriceButton.h"

namespace game {

namespace {

std::string Percent(const IPerk& perk, int level) {
    const std::vector<PerkLevel>& levels = perk.GetPerkModel().PerkLevels;
    const double share = level > 0 ? levels.at(std::min<std::size_t>(level, levels.size()) - 1).Percent : 0;
    std::ostringstream text;
    text << share * 100 << '%';
    return text.str();
}

}  // namespace

Purchase PerkMenuItem::UpgradePerk(const std::shared_ptr<IPerk>& perk) {
    return {{{&PerksController::Get(), std::max(1, 2 * perk->GetLevel())}}, "", [perk] {
                perk->TryUpgradePerk();
                PerkProcessor::SavePerk(*perk);
                AnalyticManager::Get().SendPerkUpgradeAnalytics(*perk);
            }};
}

void PerkMenuItem::Describe(engine::Archive& archive) {
    archive("descColorText", descColorText)("fullDescColorText", fullDescColorText);
    archive.Needs("Icon", icon).Needs("Title", descText).Needs("Level/Title", lvlText);
    archive.Needs("Params", paramBlock).Needs("Params/Now", curParam).Needs("Params/Future", futureParam);
    archive.Needs("Bar/Fill", fillProgress).Needs("Upgrade", upgradeButton).Needs("Full", fullButton);
    archive.Needs("FullBack", fullBg).Needs("Level/FullBack", fullLevelBack);
}

void PerkMenuItem::OnStart() {
    upgradeButton->onBought.Connect(this, [this] {
        Show(shown);
        Celebrate(*lvlText->Owner()->Parent());
    });
}

void PerkMenuItem::Show(const std::shared_ptr<IPerk>& perk) {
    shown = perk;
    const auto& texts = engine::TextTable::Get();
    const int level = perk->GetLevel();
    icon->sprite =
        engine::Assets::Get().LoadNow<engine::Sprite>("sprites/houses/perk_" + std::string(perk->NamePerk()));
    descText->text = texts.Find(perk->GetLocaleKey());
    lvlText->text = texts.Find("SHORT_LVL", {level});
    curParam->text = Percent(*perk, level);
    futureParam->text = Percent(*perk, level + 1);
    fillProgress->fillAmount = static_cast<float>(level) / static_cast<float>(perk->GetPerkModel().PerkLevels.size());
    upgradeButton->offer = UpgradePerk(perk);

    const bool isFull = perk->IsMaxUpgrade();
    descText->color = isFull ? fullDescColorText : descColorText;
    paramBlock->SetActive(!isFull);
    upgradeButton->Owner()->SetActive(!isFull);
    for (const auto& part : {fullBg, fullLevelBack, fullButton})
        part->SetActive(isFull);
}

}  // namespace game
