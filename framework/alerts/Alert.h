#pragma once

#include <string>

namespace framework {

enum class AlertKinds { None = 0, Default = 1, Badge = 2, Prize = Badge };

constexpr AlertKinds operator|(AlertKinds a, AlertKinds b) {
    return static_cast<AlertKinds>(static_cast<int>(a) | static_cast<int>(b));
}

// The content of one alert, and the callbacks of its buttons. AlertsFeature shows it.
class Alert {
public:
    virtual ~Alert() = default;

    virtual AlertKinds Kind() const { return AlertKinds::Default; }
    // The name of a template in templates/screens/; empty: the game provides the alert's view.
    virtual std::string Template() const { return {}; }
};

}  // namespace framework
