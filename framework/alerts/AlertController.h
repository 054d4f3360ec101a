#pragma once

#include <memory>

#include "engine/base/Error.h"
#include "engine/objects/Component.h"
#include "foundation/Block.h"

namespace framework {
class Alert;
class AlertsFeature;

// Fills one alert, beside the Window that shows it. The next one may come when it gives its alert back.
class AlertController : public engine::Component {
public:
    void OnDestroy() override { ReturnAlert(); }

    void Show(AlertsFeature& feature, std::shared_ptr<Alert> alert);  // called by the feature, before OnStart

protected:
    void ReturnAlert();  // the next one may come now; without a call it comes when this view has ended
    void Hide();         // closes the window
    void Answer(const foundation::Block<>& handler);  // closes it, calls, and only then lets the next one come

    std::shared_ptr<Alert> alert;  // none once it was given back

private:
    AlertsFeature* alerts = nullptr;
};

// A view that knows which alert it shows.
template <class T>
class ClosableAlertController : public AlertController {
protected:
    T& Shown() const {
        if (!alert)
            throw engine::Error("this window is opened by an alert, and was opened without one");
        return static_cast<T&>(*alert);
    }
};

}  // namespace framework
