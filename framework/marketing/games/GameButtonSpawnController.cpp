/*
 * Fills its object with game buttons in two steps. Loading buttons appear first, then the
 * coroutine waits for the list and reuses them in order, adding more when they run out. Buttons
 * left over become placeholders; if the list can't be loaded it is empty, so that happens to all
 * of them.
 */
#include "framework/marketing/games/GameButtonSpawnController.h"

#include <algorithm>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/widgets/ScrollView.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/games/GameButton.h"
#include "framework/marketing/games/QNGamesFeature.h"

namespace framework {

void GameButtonSpawnController::Describe(engine::Archive& archive) {
    archive("button", button)("startIndex", startIndex)("count", count);
    archive("placeholdersCount", placeholdersCount);
}

engine::Task<> GameButtonSpawnController::Fill() {
    auto* games = QNGC::Feature<QNGamesFeature>();
    if (!games) {
        Owner()->SetActive(false);
        co_return;
    }
    std::vector<GameButton*> buttons;
    const auto add = [&] {
        return buttons.emplace_back(engine::Instantiate(&button->Root(), Owner())->Get<GameButton>());
    };
    for (int i = 0; i < placeholdersCount; ++i)
        add()->ShowLoading();
    co_await games->LoadBanners();

    const auto& all = games->Banners();
    // Both ends are clamped to the list. With 5 games, startIndex 3 and count 4, first is 3 and
    // end is 5: buttons 0 and 1 get games 3 and 4, and a third loading button becomes a
    // placeholder.
    const std::size_t first = std::min(all.size(), static_cast<std::size_t>(startIndex));
    const std::size_t end = count < 0 ? all.size() : std::min(all.size(), first + static_cast<std::size_t>(count));
    for (std::size_t at = first; at < end; ++at)
        (at - first < buttons.size() ? buttons[at - first] : add())->SetData(all[at], *games);
    for (std::size_t left = end - first; left < buttons.size(); ++left)
        buttons[left]->SetAsPlaceholder();
    if (auto* scroll = Owner()->GetAbove<engine::ScrollView>())
        scroll->SetNormalized({0, 1});
}

}  // namespace framework
