#include "framework/clans/screens/tops/TopListController.h"

#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/ScrollView.h"
#include "framework/uikit/OwnRowMarks.h"
#include "framework/uikit/Rows.h"
#include "framework/views/CircleLoader.h"

namespace framework {

void BaseTopListController::Describe(engine::Archive& archive) {
    archive("rows", rows).Needs("Marks", marks).Needs("Busy", loader);
}

Fragment& BaseTopListController::Screen() const { return engine::Above<Fragment>(*this); }
engine::ScrollView& BaseTopListController::Scroll() const { return engine::Above<engine::ScrollView>(*rows); }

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

void BaseTopListController::OnUpdate() {
    constexpr double patience = 0.5;
    const bool isSlow = askedAt && engine::Clock::Get().RealTime() - *askedAt > patience;
    if (isSlow && rows->RowAt(shown.size() - 1) && rows->SideOf(shown.size() - 1) == 0)
        loader->Show();
    else
        loader->Hide();
}

engine::Task<> BaseTopListController::Load() {
    constexpr float pause = 3;
    shown.clear();
    HideCells();
    MarkOwn(0, {});
    askedAt.reset();
    co_await engine::EndOfFrame();  // if another list, region or time is chosen in this frame, only that is loaded
    int page = 1;
    while (true) {
        co_await engine::Until([&] { return page == 1 || shown.empty() || rows->RowAt(shown.size() - 1); });
        if (page > 1 && !askedAt)
            askedAt = engine::Clock::Get().RealTime();
        const std::optional<std::size_t> entries = co_await LoadPage(page);
        if (!entries) {
            co_await engine::RealSeconds(pause);
            continue;
        }
        askedAt.reset();
        if (entries == 0u)
            co_return;
        if (page++ == 1) {
            co_await engine::EndOfFrame();  // the header above the list may have changed its height
            Scroll().SetNormalized({0, 1});
        }
    }
}

void BaseTopListController::MarkOwn(std::int64_t place, std::optional<std::size_t> row) {
    marks->Follow(*rows, row ? static_cast<int>(*row) : static_cast<int>(place) - 1, place);
}

}  // namespace framework
