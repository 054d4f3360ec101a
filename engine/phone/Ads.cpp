#include "engine/phone/Ads.h"

#include <map>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Enums.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/phone/PhoneScript.h"

namespace engine {

Ads::Ads() : home(App::Get()) {}

void Ads::Tell(Raised event, AdReport report) {
    home.AtNextFrame([this, event, report = std::move(report)] { (this->*event).Raise(report); });
}

namespace {

// Replaces advertisements by a short pause, and raises the same events in the same order as real ones.
class QuickAds : public Ads {
public:
    void Start(std::string key, Done<bool> done) override {
        // The key is left out, because it must not appear in a list of calls.
        const std::optional<Json> answer = AskPhone("ads/start");
        if (!IsSilent(answer))
            Later([done = std::move(done), works = IsYes(answer)] { done(works); });
    }
    void ShowDebugger() override { AskPhone("ads/debugger"); }

    // The script's answer can be an error code, or the number of seconds that loading takes: {"seconds": 30}.
    void Load(AdKind kind, std::string unit) override {
        const std::optional<Json> answer = AskPhone("ads/load", {{"kind", NameOf(kind)}, {"unit", unit}});
        if (IsSilent(answer))
            return;
        const float takes = answer && answer->is_object() ? answer->value("seconds", loading) : loading;
        AdReport report{.kind = kind, .unit = unit};
        if (answer && answer->is_number()) {
            report.code = answer->get<int>();
            Later(takes, [this, report] { onLoadFailed.Raise(report); });
            return;
        }
        readyAt[{kind, unit}] = Clock::Get().RealTime() + takes;
        Later(takes, [this, report] { onLoaded.Raise(report); });
    }
    bool IsReady(AdKind kind, std::string_view unit) const override {
        const auto found = readyAt.find({kind, std::string(unit)});
        return found != readyAt.end() && Clock::IsOver(found->second, Clock::Get().RealTime());
    }

    // The script's answer can be an error code, "clicked", "skipped", or "elsewhere" for a report from another thread.
    void Show(AdKind kind, std::string unit) override {
        const std::optional<Json> answer = AskPhone("ads/show", {{"kind", NameOf(kind)}, {"unit", unit}});
        if (IsSilent(answer))
            return;
        AdReport report{.kind = kind, .unit = unit};
        const bool ready = IsReady(kind, unit);
        readyAt.erase({kind, unit});  // an advertisement can only be used once, even if showing it failed
        if (!ready || (answer && answer->is_number())) {
            report.code = answer && answer->is_number() ? answer->get<int>() : notReady;
            return Tell(&Ads::onShowFailed, report);
        }
        App::Get().Start(Play(report, answer && answer->is_string() ? answer->get<std::string>() : ""));
    }
    void Close() override { isClosed = true; }

private:
    static constexpr float loading = 1;  // seconds until an advertisement is loaded
    static constexpr int notReady = -1;

    Task<> Play(AdReport report, std::string how) {
        const float showing = App::Get().Options().window ? 4 : 0.8f;
        isClosed = false;
        co_await NextFrame();
        const double begin = Clock::Get().RealTime();
        const auto watchFor = [&](float seconds) {
            return Until(
                [this, end = begin + seconds] { return isClosed || Clock::IsOver(end, Clock::Get().RealTime()); });
        };
        onShown.Raise(report);
        co_await watchFor(showing / 2);
        if (how == "clicked")
            onClicked.Raise(report);
        co_await watchFor(showing);
        const bool pays = report.kind == AdKind::Rewarded && !isClosed && how != "skipped";
        AdReport reward = report;
        reward.label = "reward";
        reward.amount = 1;
        if (how == "elsewhere") {
            OnOtherThread([&] {
                if (pays)
                    Tell(&Ads::onRewarded, reward);
                Tell(&Ads::onHidden, report);
            });
            co_return;
        }
        if (pays)
            onRewarded.Raise(reward);
        onHidden.Raise(report);
    }

    std::map<std::pair<AdKind, std::string>, double> readyAt;
    bool isClosed = false;
};

}  // namespace

template <>
std::unique_ptr<Ads> PhoneService<Ads>::StandIn() {
    return std::make_unique<QuickAds>();
}

}  // namespace engine
