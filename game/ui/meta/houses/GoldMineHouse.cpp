/*
 * Reads the mine afresh on each update and draws its gold as a bar and a number.
 */
#include "game/ui/meta/houses/GoldMineHouse.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "game/common/FormatDigits.h"
#include "game/data/ConfigData.h"
#include "game/goods/GoldMine.h"
#include "game/progress/Saves.h"

namespace game {

void GoldMineHouse::Describe(engine::Archive& archive) {
    archive.Needs("Bar", bar).Needs("Bar/Fill", fill).Needs("Bar/Amount", amount);
}

// Decided once, at the start; OnUpdate does not ask again.
void GoldMineHouse::OnStart() { Owner()->SetActive(Saves::Get().HasAllLessons()); }

void GoldMineHouse::OnUpdate() {
    const GoldMine mine;
    const std::int64_t gold = mine.CurrentGold();
    bar->SetActive(!mine.IsFull());
    // The casts avoid an integer division: 50 of 200 gives 0.25, not 0. Capacity must not be 0.
    fill->fillAmount = static_cast<float>(gold) / static_cast<float>(mine.CurrentCraft().Capacity);
    amount->text = FormatDigits::Format(gold);
}

}  // namespace game
