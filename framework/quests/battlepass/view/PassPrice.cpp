/*
 * Writes the localized price into a text and renews it when the product reports an update. A pass
 * without a product leaves the text empty and connects nothing.
 */
#include "framework/quests/battlepass/view/PassPrice.h"

#include "engine/canvas/Text.h"
#include "framework/core/QNGC.h"
#include "framework/quests/battlepass/BattlePassFeature.h"

namespace framework {

void ShowPassPrice(engine::Text& text, int battlePassId) {
    ZELKShopItem* product = QNGC::Feature<BattlePassFeature>()->ProductOf(battlePassId);
    text.text = product ? product->LocalizedPrice() : std::string();
    if (product)
        product->OnUpdated.Connect(&text, [&text, product] { text.text = product->LocalizedPrice(); });
}

}  // namespace framework
