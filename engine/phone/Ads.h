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
    virtual void Close() {}  // the player has had enough; real films have a cross of their own

    Event<const AdReport&> onLoaded, onLoadFailed, onShown, onShowFailed, onClicked, onRewarded, onHidden;

protected:
    using Raised = Event<const AdReport&> Ads::*;

    void Tell(Raised event, AdReport report);  // any thread may call; it is heard at the start of the next frame

private:
    App& home;
};

}  // namespace engine
