#pragma once

#include <memory>

#include "engine/base/Error.h"
#include "engine/objects/Component.h"
#include "foundation/Block.h"

namespace framework {
class Alert;
class AlertsFeature;

// Fills the window of one alert. It belongs on the template's root, beside the Window.
class AlertController : public engine::Component {
public:
    void OnDestroy() override { ReturnAlert(); }

    void Show(AlertsFeature& feature, std::shared_ptr<Alert> alert);

protected:
    void ReturnAlert();  // lets the next alert appear
    void Hide();
    // Closes the window, calls the handler, and only then lets the next alert appear.
    void Answer(const foundation::Block<>& handler);

    std::shared_ptr<Alert> alert;  // null after ReturnAlert

private:
    AlertsFeature* alerts = nullptr;
};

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
