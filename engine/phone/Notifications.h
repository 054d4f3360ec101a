#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/core/Answer.h"
#include "engine/phone/PhoneService.h"

namespace engine {

class Archive;

struct Channel {
    void Describe(Archive& archive);

    std::string id, name, text;
    int importance = 3, privacy = 0;
    bool badge = true, lights = false, vibrates = false, passesQuiet = false;
};

struct Notification {
    void Describe(Archive& archive);

    int id = 0, number = -1;
    std::string channel, title, text, smallIcon, largeIcon, data;
    std::int64_t at = 0;  // Unix seconds
    bool goesWhenTapped = true, longText = true;
};

class Notifications : public PhoneService<Notifications> {
public:
    virtual std::vector<std::string> Channels() const = 0;  // their ids
    virtual void AddChannel(Channel channel) = 0;
    virtual void RemoveChannel(std::string_view id) = 0;
    // An existing id replaces that notification, and 0 creates a new id.
    virtual int Schedule(Notification notification) = 0;
    virtual void Cancel(std::optional<int> id = {}) = 0;  // a scheduled notification; without an id, all of them
    // Removes a notification that is shown; without an id, all of them.
    virtual void Dismiss(std::optional<int> id = {}) = 0;
    virtual std::optional<Notification> LastTapped() const = 0;
    virtual bool Allowed() const = 0;
    virtual void AskPermission(bool openSettings, Done<bool> done) = 0;

    Event<const Notification&> onArrived;  // raised for notifications that are due while the game is open
};

}  // namespace engine
