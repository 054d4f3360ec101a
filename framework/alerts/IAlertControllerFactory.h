#pragma once

namespace framework {
class Alert;
class AlertController;

// Creates the views of alerts that the framework doesn't have a view for.
class IAlertControllerFactory {
public:
    virtual ~IAlertControllerFactory() = default;
    virtual AlertController* GetController(const Alert& alert) = 0;  // null if it has no view for this alert
};

}  // namespace framework
