#pragma once

namespace framework {
class Alert;
class AlertController;

// Creates the game's own views of alerts. It is asked before an alert's template is used.
class IAlertControllerFactory {
public:
    virtual ~IAlertControllerFactory() = default;
    virtual AlertController* GetController(const Alert& alert) = 0;  // null if it has no view for this alert
};

}  // namespace framework
