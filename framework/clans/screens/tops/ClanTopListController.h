#pragma once

#include "foundation/Operation.h"
#include "framework/clans/ClanTops.h"
#include "framework/clans/screens/tops/ClanCellController.h"
#include "framework/clans/screens/tops/TopListController.h"

namespace framework {

// The best clans of a country or of the world, those that would suit the player, or those that he looks for.
class ClanTopListController : public TopListController<TopResponse>, public foundation::OperationOwner {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnDisable() override;

    void OnSearchParamsChanged(ClanSearch search);
    void OnFinishSearching();
    foundation::Operation<TopResponse> LoadRecommendations();  // once, until the player's clan changes
    void InvalidateCache() { recommendations.reset(); }        // the player's clan has changed

private:
    foundation::Operation<TopResponse> LoadTop(int page) override;
    std::size_t OnTopLoadFinishedProcess(const TopResponse& answer, int page) override;
    void HideCells() override;
    const char* LoadFailed() const override { return search ? "OnSearchLoadFailed" : "Page load failed"; }
    bool IsRecommended() const { return !search && topType == TopType::Recommendations; }

    engine::Ref<engine::Object> notFoundedAlert, recomendationsTitle, findResultTitle, noLocalClansFoundedContainer;
    std::optional<ClanSearch> search;  // while he looks at what it has found
    bool notFound = false;             // so others are offered
    int questions = 0;                 // that were begun: only the newest counts
    std::optional<TopResponse> recommendations;
    std::vector<ClanCellController::Entry> cells;
};

}  // namespace framework
