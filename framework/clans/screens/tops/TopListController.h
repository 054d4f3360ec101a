#pragma once

#include <optional>
#include <set>
#include <string>

#include "engine/core/TaskList.h"
#include "framework/clans/screens/tops/DateType.h"
#include "framework/screens/PeopleScreens.h"

namespace engine {
class ScrollView;
}

namespace framework {
class CircleLoader;
class OwnRowMarks;
class Rows;

// A ranking of any length. Each further page is asked for when its end comes near; what an older question still brings
// is dropped. Ranks move meanwhile, so who comes again with a later page is not shown twice.
class BaseTopListController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override { ReloadTop(); }  // shown again, it is asked for again
    void OnUpdate() override;

    void ReloadTop();
    void SwitchToType(TopType type);
    void SwitchToDateType(DateType type);
    TopType CurrentTopType() const { return topType; }
    engine::ScrollView& Scroll() const;

protected:
    // How many entries it has; 0: it is the end, none: it did not come. The first one comes, or the task waits.
    virtual engine::Task<std::optional<std::size_t>> LoadPage(int page) = 0;
    virtual void HideCells() = 0;

    bool IsNew(const std::string& id) { return shown.insert(id).second; }
    Fragment& Screen() const;
    // The player's place in the ranking, also while his page has not come yet. 0: he has none.
    void MarkOwn(std::int64_t place, std::optional<std::size_t> row);

    TopType topType = TopType::Local;
    DateType dateType = DateType::AllTime;
    engine::Ref<Rows> rows;

private:
    engine::Task<> Load();

    engine::Ref<OwnRowMarks> marks;
    engine::Ref<CircleLoader> loader;  // at the end of the list, for who is faster than the service
    std::optional<double> askedAt;     // real time; none: no further page is on its way
    std::set<std::string> shown;
    engine::TaskHandle loading;
};

// The answers are Ts.
template <class T>
class TopListController : public BaseTopListController {
protected:
    virtual foundation::Operation<T> LoadTop(int page) = 0;
    virtual std::size_t OnTopLoadFinishedProcess(const T& answer, int page) = 0;  // shows it; its entries
    virtual const char* LoadFailed() const { return "Page load failed"; }         // for the log

private:
    engine::Task<std::optional<std::size_t>> LoadPage(int page) override {
        if (page == 1)
            co_return OnTopLoadFinishedProcess(
                co_await Screen().template Load<T>(LoadFailed(), [this] { return LoadTop(1); }), page);
        const foundation::AsyncResult<T> answer = co_await LoadTop(page);
        if (!answer.Success()) {
            Tell({LoadFailed()}, answer);
            co_return std::nullopt;
        }
        co_return OnTopLoadFinishedProcess(answer.Result(), page);
    }
};

}  // namespace framework
