/*
 * Shows one card of a deck, and lays out a whole deck as a line of such cards. ShowDeck sets the
 * spacing and passes the units to Rows, with UnitCard as the type of each entry.
 */
#include "game/ui/meta/results/UnitCard.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "framework/uikit/Rows.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/ui/meta/houses/cards/Rarity.h"
#include "game/units/UpgradeWorker.h"

namespace game {

void UnitCard::Describe(engine::Archive& archive) {
    archive.Needs("Back", backgroundImage).Needs("Icon", unitImage).Needs("Age", ageImage).Needs("Level", levelText);
}

void UnitCard::Show(const Deck::Unit& deckUnit) {
    const ModelSpawnMapObject* model = MainGameData::Get().FindUnitOrBuildingModelById(deckUnit.Id);
    // An id without a model hides the card instead of showing an empty one.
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

void UnitCard::ShowDeck(framework::Rows& line, const Deck& deck) {
    constexpr float width = 60, apart = 6;
    std::vector<Deck::Unit> cards = deck.Units;
    cards.insert(cards.end(), deck.Towers.begin(), deck.Towers.end());
    if (cards.size() > 1) {
        const float room = line.Owner()->Get<engine::UiRect>()->Size().x - width;
        line.Owner()->Get<engine::LineLayout>()->spacing =
            std::min(apart, room / static_cast<float>(cards.size() - 1) - width);
    }
    line.Show<UnitCard>(std::move(cards));
}

}  // namespace game
