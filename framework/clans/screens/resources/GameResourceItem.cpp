/*
 * Draws one row of the list of resources that can be requested, with the amount before and after
 * the gift, and makes its inner button act like the row.
 */
#include "framework/clans/screens/resources/GameResourceItem.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/clans/ClanCore.h"
#include "framework/core/IGameAdapter.h"

namespace framework {

void GameResourceItem::Describe(engine::Archive& archive) {
    archive.Needs("Title", nameText).Needs("Now", currentAmountText).Needs("Then", resultAmountText);
    archive.Needs("Icon", resourceImage).Needs("End/Button", askButton);
}

void GameResourceItem::OnCreate() {
    // Presses the button on the row's own object, so a touch on either has the same effect and one
    // handler is enough. The owner must therefore have a Button.
    askButton->onClick.Connect(this, [this] { Owner()->Get<engine::Button>()->Press(); });
}

void GameResourceItem::Show(const Entry& entry) {
    const IGameAdapter& game = ClanCore::Get().Game();
    nameText->text = engine::TextTable::Get().Find(entry.resource.nameKey);
    currentAmountText->text = game.AmountToPrettyString(entry.currentAmount);
    // Shows the sum, not the gift: with 150 owned and 50 requested, the texts stand for 150 and
    // 200.
    resultAmountText->text = game.AmountToPrettyString(entry.currentAmount + entry.requestAmount);
    resourceImage->sprite = entry.resource.icon;
}

}  // namespace framework
