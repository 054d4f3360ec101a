#pragma once

#include <vector>

#include "foundation/Operation.h"
#include "framework/clans/ClanTops.h"
#include "framework/clans/screens/tops/TopListController.h"
#include "framework/clans/screens/tops/TopUserCellController.h"

namespace framework {

class PlayerTopListController : public TopListController<UserTopResponse>, public foundation::OperationOwner {
public:
    void OnStart() override;

private:
    foundation::Operation<UserTopResponse> LoadTop(int page) override;
    std::size_t OnTopLoadFinishedProcess(const UserTopResponse& answer, int page) override;
    void HideCells() override;

    std::vector<TopUserCellController::Entry> cells;
};

}  // namespace framework
