#include "engine/phone/Ads.h"

#include <map>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Enums.h"
#include "engine/core/Clock.h"
#include "engine/phone/PhoneScript.h"

namespace engine {

namespace {

using Raised = Event<const AdReport&> Ads::*;

// Invisible advertisements that keep a real one's order of events, in a second at most.
class QuickAds : public Ads {
public:
    void Start(std::string key, Done<bool> done) override {
        const std::optional<Json> answer = AskPhone("ads/start");  // without the key: it belongs into no list
        if (!IsSilent(answer))
            Later([done = std::move(done), works = IsYes(answer)] { done(works); });
    }
    void ShowDebugger() override { AskPhone("ads/debugger"); }

    void Load(AdKind kind, std::string unit) override {
        const std::optional<Json> answer = AskPhone("ads/load", {{"kind", NameOf(kind)}, {"unit", unit}});
        if (IsSilent(answer))
            return;
        AdReport report{.kind = kind, .unit = unit};
        if (answer && answer->is_number()) {
            report.code = answer->get<int>();
            Tell(loading, &Ads::onLoadFailed, report);
            return;
        }
        readyAt[{kind, unit}] = Clock::Get().RealTime() + loading;
        Tell(loading, &Ads::onLoaded, report);
    }
    bool IsReady(AdKind kind, std::string_view unit) const override {
        const auto found = readyAt.find({kind, std::string(unit)});
        return found != readyAt.end() && Clock::IsOver(found->second, Clock::Get().RealTime());
    }
    void Show(AdKind kind, std::string unit) override {
        const std::optional<Json> answer = AskPhone("ads/show", {{"kind", NameOf(kind)}, {"unit", unit}});
        if (IsSilent(answer))
            return;
        AdReport report{.kind = kind, .unit = unit};
        const bool ready = IsReady(kind, unit);
        readyAt.erase({kind, unit});  // shown or not, it is used up
        if (!ready || (answer && answer->is_number())) {
            report.code = answer && answer->is_number() ? answer->get<int>() : notReady;
            Tell(0, &Ads::onShowFailed, report);
            return;
        }
        Tell(0, &Ads::onShown, report);
        if (answer && *answer == "clicked")
            Tell(showing / 2, &Ads::onClicked, report);
        if (kind == AdKind::Rewarded && !(answer && *answer == "skipped")) {
            AdReport reward = report;
            reward.label = "reward";
            reward.amount = 1;
            Tell(showing, &Ads::onRewarded, reward);
        }
        Tell(showing, &Ads::onHidden, report);
    }

private:
    static constexpr float loading = 1, showing = 0.8f;  // seconds
    static constexpr int notReady = -1;

    static void Tell(float after, Raised event, const AdReport& report) {
        Later(after, [event, report] { (Ads::Get().*event).Raise(report); });
    }

    std::map<std::pair<AdKind, std::string>, double> readyAt;  // real time
};

}  // namespace

template <>
std::unique_ptr<Ads> PhoneService<Ads>::StandIn() {
    return std::make_unique<QuickAds>();
}

}  // namespace engine
