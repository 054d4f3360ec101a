#pragma once

#include <string>

namespace framework {

enum class AlertKinds { None = 0, Default = 1, Badge = 2, Prize = Badge };  // bits

constexpr AlertKinds operator|(AlertKinds a, AlertKinds b) {
    return static_cast<AlertKinds>(static_cast<int>(a) | static_cast<int>(b));
}

// What one alert says and whom its buttons call. Whoever raises it fills it and hands it to the AlertsFeature.
class Alert {
public:
    virtual ~Alert() = default;

    virtual AlertKinds Kind() const { return AlertKinds::Default; }  // by which it may be held back
    virtual std::string Template() const { return {}; }  // below templates/screens/; none: the game has a view for it
};

}  // namespace framework
