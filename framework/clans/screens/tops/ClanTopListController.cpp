/*
 * Loads the clan ranking page by page and turns the answers into rows. LoadTop picks the source by
 * the state: a search, the recommendations, or a ranking over time for one country or the world.
 * OnTopLoadFinishedProcess then appends the new clans to cells, shows them and marks the player's
 * own. The cells and the rows must stay in step, because a press finds its clan by index.
 */
#include "framework/clans/screens/tops/ClanTopListController.h"

#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ClanTops.h"
#include "framework/clans/screens/tops/ClanTopFragment.h"
#include "framework/clans/screens/tops/TopMarkController.h"
#include "framework/core/IGameAdapter.h"
#include "framework/uikit/Rows.h"

namespace framework {

using foundation::AsyncResult;
using foundation::Operation;

void ClanTopListController::Describe(engine::Archive& archive) {
    BaseTopListController::Describe(archive);
    archive("notFounded", notFoundedAlert)("recommended", recomendationsTitle)("found", findResultTitle);
    archive.Needs("Nobody", noLocalClansFoundedContainer);
}

void ClanTopListController::OnStart() {
    rows->onPress.Connect(this,
                          [this](std::size_t at) { engine::Above<ClanTopFragment>(*this).OpenClan(cells[at].clan); });
}

// Hides the titles above the list, because the ranking of players doesn't need them.
void ClanTopListController::OnDisable() {
    for (const auto& one : {notFoundedAlert, recomendationsTitle, findResultTitle})
        if (one)
            one->SetActive(false);
}

void ClanTopListController::OnSearchParamsChanged(ClanSearch next) {
    search = std::move(next);
    if (search->search.starts_with('#'))  // a tag belongs to exactly one clan, so the other conditions don't matter
        *search = {.search = search->search};
    notFound = false;
    ReloadTop();
}

void ClanTopListController::OnFinishSearching() {
    search.reset();
    notFound = false;
    ReloadTop();
}

// A request that was replaced by a newer one still runs to its end, but changes nothing.
Operation<TopResponse> ClanTopListController::LoadTop(int page) {
    ClanCore& core = ClanCore::Get();
    const int question = ++questions;
    if (search) {
        ClanSearch wanted = *search;
        // If request 1 is still waiting when request 2 starts, questions is 2 and request 1 ends
        // with an empty answer. Comparing the search as well catches one that was changed or
        // closed meanwhile.
        const auto isLate = [&] { return question != questions || search != wanted; };
        auto found = co_await core.Tops->SearchClan(wanted, page);
        const bool isNowhere = page == 1 && found.Success() && found.Result().empty();
        if (isNowhere && !isLate() && !wanted.search.empty() && !wanted.country.empty()) {
            search->country.clear();  // nothing was found in this country, so the whole world is searched
            // isLate compares the search with wanted, so wanted has to follow the change above;
            // otherwise this request would count as late.
            wanted = *search;
            found = co_await core.Tops->SearchClan(wanted, page);
        }
        if (isLate())
            co_return TopResponse();
        // Only an empty first page means that nothing was found; an empty later page is an
        // ordinary answer.
        notFound = page == 1 && found.Success() && found.Result().empty();
        if (found.Success() && !notFound)
            co_return TopResponse{.Clans = found.Result()};
        // A failed later page is returned as an error and leaves the search as it is. A failed or
        // empty first page goes on to the recommendations.
        if (page > 1)
            co_return {found.ErrorCodeOrDefault(), found.ErrorMessage()};
        // Told before the search is reset, because LoadFailed chooses its text by it.
        if (!found.Success())
            Tell({LoadFailed()}, found);
        search.reset();
        topType = TopType::Recommendations;
    }
    // The recommendations are a single page, so later pages are empty.
    if (IsRecommended())
        co_return page == 1 ? co_await LoadRecommendations() : AsyncResult<TopResponse>(TopResponse());
    const ClanPtr clan = core.State.OwnClan();
    const std::string country = clan ? clan->Country : core.Game().Country();
    // An empty country stands for the whole world.
    co_return co_await core.Tops->GetTimeTop(page, GetTimeKey(dateType), topType == TopType::Local ? country : "");
}

Operation<TopResponse> ClanTopListController::LoadRecommendations() {
    if (!recommendations) {
        const auto answer = co_await ClanCore::Get().Tops->GetRecommendedClans();
        // A failure isn't kept, so the next call asks again.
        if (!answer.Success())
            co_return answer;
        recommendations = answer.Result();
    }
    co_return *recommendations;
}

std::size_t ClanTopListController::OnTopLoadFinishedProcess(const TopResponse& answer, int page) {
    const ClanCore& core = ClanCore::Get();
    const bool isTop = !search && !IsRecommended();
    notFoundedAlert->SetActive(notFound);
    recomendationsTitle->SetActive(IsRecommended());
    findResultTitle->SetActive(search.has_value());
    std::optional<std::size_t> own;
    for (const ClanPtr& clan : answer.Clans) {
        if (!IsNew(clan->Id))
            continue;
        const bool isOwn = core.State.IsUserClan(clan->Id);
        cells.push_back({.clan = clan,
                         .place = isTop ? clan->TimeTopPlace : clan->WorldPlace,
                         .score = isTop ? clan->TimeTopScore : clan->Score,
                         .isUserClan = isOwn,
                         .canJoin = !core.State.IsUserInClan() && clan->IsPublic && clan->Amount < clan->Capacity &&
                                    clan->JoinRequirement <= static_cast<double>(core.Game().Score()),
                         .isFound = !isTop});
        if (isOwn)
            own = cells.size() - 1;
    }
    noLocalClansFoundedContainer->SetActive(cells.empty());
    rows->Show<ClanCellController>(cells);
    // own is an index into all cells, not into this page. A later page without the player's clan
    // must not touch the mark that an earlier one set.
    if (page == 1 || own)
        MarkOwn(isTop && answer.UserClan ? answer.UserClan->TimeTopPlace : 0, own);
    for (TopMarkController* mark : Owner()->GetBelow<TopMarkController>())
        mark->SetClan(answer.UserClan);
    // Counts the clans received, not the rows added: 20 clans of which IsNew rejects 3 add 17 rows
    // but return 20.
    return answer.Clans.size();
}

void ClanTopListController::HideCells() {
    cells.clear();
    rows->Show<ClanCellController>(cells);
    // No rows here doesn't mean an empty ranking, so the notice for that is hidden.
    noLocalClansFoundedContainer->SetActive(false);
}

}  // namespace framework
