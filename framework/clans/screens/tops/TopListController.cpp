#include "framework/clans/screens/tops/TopListController.h"

#include "engine/core/Waits.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/ScrollView.h"
#include "framework/uikit/OwnRowMarks.h"
#include "framework/uikit/Rows.h"

namespace framework {

void BaseTopListController::Describe(engine::Archive& archive) { archive("rows", rows).Needs("Marks", marks); }

Fragment& BaseTopListController::Screen() const { return *Owner()->GetAbove<Fragment>(); }

void BaseTopListController::SwitchToType(TopType type) {
    if (std::exchange(topType, type) != type)
        ReloadTop();
}

void BaseTopListController::SwitchToDateType(DateType type) {
    if (std::exchange(dateType, type) != type)
        ReloadTop();
}

void BaseTopListController::ReloadTop() {
    loading.Stop();
    loading = Start(Load());
}

engine::Task<> BaseTopListController::Load() {
    constexpr float pause = 3;  // seconds, after a page that did not come
    shown.clear();
    HideCells();
    MarkOwn(0, {});
    int page = 1;
    while (true) {
        co_await engine::Until([&] { return page == 1 || shown.empty() || rows->RowAt(shown.size() - 1); });
        const std::optional<std::size_t> entries = co_await LoadPage(page);
        if (entries == 0u)
            co_return;
        if (!entries) {
            co_await engine::RealSeconds(pause);
            continue;
        }
        if (page++ == 1) {
            co_await engine::EndOfFrame();  // what stands above the list may have come with it
            rows->Owner()->GetAbove<engine::ScrollView>()->SetNormalized({0, 1});
        }
    }
}

void BaseTopListController::MarkOwn(std::int64_t place, std::optional<std::size_t> row) {
    marks->Follow(*rows, row ? static_cast<int>(*row) : static_cast<int>(place) - 1, place);
}

}  // namespace framework
