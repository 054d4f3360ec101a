#pragma once

namespace framework {
class Alert;
class AlertController;

// Brings the views of alerts that the framework does not know.
class IAlertControllerFactory {
public:
    virtual ~IAlertControllerFactory() = default;
    virtual AlertController* GetController(const Alert& alert) = 0;  // none: not one of its own
};

}  // namespace framework
