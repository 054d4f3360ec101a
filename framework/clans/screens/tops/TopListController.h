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

// Loads the next page when the player nears the end of the list. Places change meanwhile, so an entry that appears
// again on a later page isn't shown twice.
class BaseTopListController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override { ReloadTop(); }
    void OnUpdate() override;

    void ReloadTop();
    void SwitchToType(TopType type);
    void SwitchToDateType(DateType type);
    TopType CurrentTopType() const { return topType; }
    engine::ScrollView& Scroll() const;

protected:
    // Loads a page and returns the number of its entries: 0 at the end of the ranking, no value if the page couldn't be
    // loaded. The first page never fails: the task waits until it has been loaded.
    virtual engine::Task<std::optional<std::size_t>> LoadPage(int page) = 0;
    virtual void HideCells() = 0;

    bool IsNew(const std::string& id) { return shown.insert(id).second; }
    Fragment& Screen() const;
    // Marks the place of the player or his clan in the ranking, even if its page hasn't been loaded yet. place: 0 if
    // there is none.
    void MarkOwn(std::int64_t place, std::optional<std::size_t> row);

    TopType topType = TopType::Local;
    DateType dateType = DateType::AllTime;
    engine::Ref<Rows> rows;

private:
    engine::Task<> Load();

    engine::Ref<OwnRowMarks> marks;
    engine::Ref<CircleLoader> loader;
    std::optional<double> askedAt;  // when the next page was requested, in real time
    std::set<std::string> shown;
    engine::TaskHandle loading;
};

template <class T>
class TopListController : public BaseTopListController {
protected:
    virtual foundation::Operation<T> LoadTop(int page) = 0;
    // shows the page and returns the number of its entries
    virtual std::size_t OnTopLoadFinishedProcess(const T& answer, int page) = 0;
    virtual const char* LoadFailed() const { return "Page load failed"; }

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
