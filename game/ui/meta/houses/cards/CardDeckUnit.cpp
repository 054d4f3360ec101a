#include "game/ui/meta/houses/cards/CardDeckUnit.h"

#include "engine/assets/Assets.h"
#include "engine/base/Enums.h"
#include "engine/base/Text.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "game/common/P.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/ui/meta/houses/cards/CardProgress.h"
#include "game/ui/meta/houses/cards/CardState.h"
#include "game/ui/meta/houses/cards/Rarity.h"
#include "game/units/UpgradeWorker.h"

namespace game {

static void Put(engine::Image& image, const std::string& sprite) {
    image.sprite = engine::Assets::Get().LoadNow<engine::Sprite>(sprite);
}

void CardDeckUnit::Describe(engine::Archive& archive) {
    archive.Needs("Empty", emptyState).Needs("Body", unitState).Needs("Replace", replaceState);
    archive.Needs("Empty/High", highLightBack).Needs("Replace/Back", normBackReplace);
    archive.Needs("Frame", rareBackImg).Needs("Face/Icon", icon).Needs("Face/Title", nameText).Needs("Dear", dear);
    archive.Needs("Level", level).Needs("Lock", lock).Needs("New", newIcon);
    archive.Needs("Face", cardProgress).Needs("Face/Price/Amount", metalPrice);
    archive.Needs("Age", gradientImg).Needs("Age/Icon", ageNum);
}

void CardDeckUnit::Show(const Card& card) {
    shown = card.unit;
    emptyState->SetActive(!card.unit);
    unitState->SetActive(card.unit);
    highLightBack->SetActive(card.isHighlighted);
    replaceState->SetActive(card.offersItself);
    normBackReplace->SetActive(!card.isHovered);
    if (card.unit)
        UpdateCardInfo(*card.unit);
}

void CardDeckUnit::UpdateCardInfo(const ModelSpawnMapObject& unit) {
    const CardState state(unit);
    const UpgradeWorker& levels = *P::Get().MenuUpgradeWorker;
    const std::string rarity = RarityOf(unit);
    Put(*rareBackImg, "sprites/ui/card_" + rarity);
    Put(*dear, "sprites/ui/card_" + rarity);
    Put(*gradientImg, "sprites/houses/pennant_" + rarity);
    Put(*ageNum, "sprites/kit/age_" + std::to_string(levels.NeedLevelToOpenUnit(unit)));
    Put(*icon, unit.cardIcon);
    nameText->text = unit.GetNameFromLocale();
    metalPrice->text =
        std::to_string(levels.GetPropertyDataByName(unit.idObject, UpgradableParam::Price).GetValueInt());

    const bool canBeMade = !state.IsOpen() && state.NextStep().refusal.empty();
    dear->Owner()->SetActive(!state.IsOpen() && !canBeMade);
    lock->SetActive(!state.IsOpen() && !canBeMade);
    level->SetActive(state.IsOpen());
    newIcon->SetActive(state.IsNew() || canBeMade);
    gradientImg->Owner()->SetActive(unit.categorySpawnObject == CategorySpawnObject::Units);
    cardProgress->UpdateProgress(unit);
}

}  // namespace game
