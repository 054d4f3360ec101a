#pragma once

#include <string>
#include <string_view>

#include "engine/base/Event.h"
#include "engine/core/Answer.h"
#include "engine/phone/PhoneService.h"

namespace engine {

enum class AdKind { Rewarded, Interstitial };

struct AdReport {
    AdKind kind = AdKind::Rewarded;
    std::string unit, label;
    int code = 0;
    double amount = 0;
};

class App;

class Ads : public PhoneService<Ads> {
public:
    Ads();

    virtual void Start(std::string key, Done<bool> done) = 0;
    virtual void ShowDebugger() = 0;
    virtual void Load(AdKind kind, std::string unit) = 0;
    virtual bool IsReady(AdKind kind, std::string_view unit) const = 0;
    virtual void Show(AdKind kind, std::string unit) = 0;
    virtual void Close() {}  // as if the player closed the advertisement; only stand-ins do this

    Event<const AdReport&> onLoaded, onLoadFailed, onShown, onShowFailed, onClicked, onRewarded, onHidden;

protected:
    using Raised = Event<const AdReport&> Ads::*;

    // Raises the event at the start of the next frame; can be called from any thread.
    void Tell(Raised event, AdReport report);

private:
    App& home;
};

}  // namespace engine
