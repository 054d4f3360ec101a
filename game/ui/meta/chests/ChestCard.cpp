/*
 * Fills one reward card from a Reward: Show writes the texts, loads the frame and icon by path,
 * and picks the colour of the glow. If the reward has a model, Show also hands it to the
 * CardProgress beside this component.
 */
#include "game/ui/meta/chests/ChestCard.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "game/ui/meta/houses/cards/CardProgress.h"

namespace game {

void ChestCard::Describe(engine::Archive& archive) {
    archive.Needs("Frame", frame).Needs("Icon", icon).Needs("Glow", glow).Needs("Title", nameText);
    archive.Needs("Amount", countText).Needs("New", newIcon).Needs("Bar", bar);
}

void ChestCard::Show(const Reward& reward) {
    constexpr engine::Color commonLight{0.73f, 0.83f, 0.87f, 0.4f}, epicLight{0.78f, 0.42f, 1},
        legendaryLight{1, 0.7f, 0.28f};
    // The rarity is part of the path: "epic" loads "sprites/ui/card_epic", so a new rarity needs a
    // sprite with its name.
    frame->sprite = engine::Assets::Get().LoadNow<engine::Sprite>("sprites/ui/card_" + reward.rarity);
    icon->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(reward.icon);
    glow->color = reward.rarity == "legendary" ? legendaryLight : reward.rarity == "epic" ? epicLight : commonLight;
    nameText->text = reward.name;
    countText->text = reward.count;
    newIcon->SetActive(reward.newUnit);
    bar->SetActive(reward.card);
    // Gold has no model to dereference, so its bar stays hidden.
    if (reward.card)
        engine::Beside<CardProgress>(*this).UpdateProgress(*reward.card);
}

}  // namespace game
