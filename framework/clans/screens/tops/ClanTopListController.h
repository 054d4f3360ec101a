#pragma once

#include "foundation/Operation.h"
#include "framework/clans/ClanTops.h"
#include "framework/clans/screens/tops/ClanCellController.h"
#include "framework/clans/screens/tops/TopListController.h"

namespace framework {

class ClanTopListController : public TopListController<TopResponse>, public foundation::OperationOwner {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnDisable() override;

    void OnSearchParamsChanged(ClanSearch search);
    void OnFinishSearching();
    // asks the service once, and again after the player's clan has changed
    foundation::Operation<TopResponse> LoadRecommendations();
    void InvalidateCache() { recommendations.reset(); }

private:
    foundation::Operation<TopResponse> LoadTop(int page) override;
    std::size_t OnTopLoadFinishedProcess(const TopResponse& answer, int page) override;
    void HideCells() override;
    const char* LoadFailed() const override { return search ? "OnSearchLoadFailed" : "Page load failed"; }
    bool IsRecommended() const { return !search && topType == TopType::Recommendations; }

    engine::Ref<engine::Object> notFoundedAlert, recomendationsTitle, findResultTitle, noLocalClansFoundedContainer;
    std::optional<ClanSearch> search;  // set while the list shows the results of a search
    bool notFound = false;             // true if the search has found nothing: then recommended clans are shown
    int questions = 0;                 // counts requests: only the newest one changes the list
    std::optional<TopResponse> recommendations;
    std::vector<ClanCellController::Entry> cells;
};

}  // namespace framework
