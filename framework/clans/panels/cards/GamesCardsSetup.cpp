/*
 * Loads the banners of other games, then replaces this placeholder object with one card for each
 * chosen banner. The new cards are first handed to the CardsListController above, if there is one,
 * and filled with data afterwards. Without the feature or after a failed load, the placeholder is
 * just switched off.
 */
#include "framework/clans/panels/cards/GamesCardsSetup.h"

#include <algorithm>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "framework/clans/panels/cards/Cards.h"
#include "framework/clans/panels/cards/CardsListController.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/games/QNGamesFeature.h"

namespace framework {

void GamesCardsSetup::Describe(engine::Archive& archive) {
    archive("card", card)("startIndex", startIndex)("count", count);
}

engine::Task<> GamesCardsSetup::SetUp() {
    auto* games = QNGC::Feature<QNGamesFeature>();
    if (!games || !(co_await games->LoadBanners()).Success()) {
        Owner()->SetActive(false);
        co_return;
    }
    const int all = static_cast<int>(games->Banners().size());
    // With 5 banners and startIndex 2, a count of 2 ends at 4 (banners 2 and 3), and a count of 9
    // ends at 5.
    const int end = count < 0 ? all : std::min(all, startIndex + count);
    std::vector<BaseCard*> added;
    for (int at = startIndex; at < end; ++at) {
        engine::Object* next = engine::Instantiate(&card->Root(), Owner()->Parent());
        // Each card goes one place further, which keeps the banners' order.
        next->SetIndex(Owner()->Index() + 1 + at - startIndex);
        added.push_back(next->Get<BaseCard>());
    }
    if (auto* strip = Owner()->GetAbove<CardsListController>())
        strip->OnCardAdded(added);
    for (int at = startIndex; at < end; ++at)
        static_cast<GameCard*>(added[static_cast<std::size_t>(at - startIndex)])
            ->SetData(games->Banners()[static_cast<std::size_t>(at)], *games);
    engine::Destroy(Owner());
}

}  // namespace framework
