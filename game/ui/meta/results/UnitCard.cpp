#include "game/ui/meta/results/UnitCard.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/ui/meta/houses/Rarity.h"
#include "game/units/UpgradeWorker.h"

namespace game {

void UnitCard::Describe(engine::Archive& archive) {
    archive.Needs("Back", backgroundImage).Needs("Icon", unitImage).Needs("Age", ageImage).Needs("Level", levelText);
}

void UnitCard::Show(const Deck::Unit& deckUnit) {
    const ModelSpawnMapObject* model = MainGameData::Get().FindUnitOrBuildingModelById(deckUnit.Id);
    Owner()->SetActive(model);
    if (!model)
        return;
    const auto put = [](engine::Image& image, const std::string& sprite) {
        image.sprite = engine::Assets::Get().LoadNow<engine::Sprite>(sprite);
    };
    const int age = P::Get().MenuUpgradeWorker->NeedLevelToOpenUnit(*model);
    put(*unitImage, model->cardIcon);
    put(*backgroundImage, "sprites/kit/back_" + RarityOf(*model));
    put(*ageImage, "sprites/kit/age_" + std::to_string(age));
    levelText->text = std::to_string(deckUnit.Level);
}

}  // namespace game
