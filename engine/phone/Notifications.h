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

// What the phone tells the player while the game is closed.
class Notifications : public PhoneService<Notifications> {
public:
    virtual std::vector<std::string> Channels() const = 0;  // their ids
    virtual void AddChannel(Channel channel) = 0;
    virtual void RemoveChannel(std::string_view id) = 0;
    virtual int Schedule(Notification notification) = 0;   // gives the id; the same id replaces, 0 asks for a new one
    virtual void Cancel(std::optional<int> id = {}) = 0;   // scheduled ones; without an id all
    virtual void Dismiss(std::optional<int> id = {}) = 0;  // shown ones
    virtual std::optional<Notification> LastTapped() const = 0;
    virtual bool Allowed() const = 0;
    virtual void AskPermission(bool openSettings, Done<bool> done) = 0;

    Event<const Notification&> onArrived;  // while the game runs
};

}  // namespace engine
