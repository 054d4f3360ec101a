/*
 * Replaces the phone's notifications with lists that are kept between runs; nothing is displayed.
 * A notification waits in `scheduled` until its time comes, and TakeDue then moves it to `shown`.
 * This happens at construction, in each frame and when the game comes back from a pause, but only
 * the check in each frame raises onArrived. Methods that change the lists write the whole record
 * again.
 */
#include "engine/phone/Notifications.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <tuple>
#include <utility>

#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/phone/PhoneMemory.h"
#include "engine/phone/PhoneScript.h"
#include "engine/run/AppState.h"

namespace engine {

namespace {

class KeptNotifications : public Notifications {
public:
    KeptNotifications() {
        Recall("notifications", *this);
        // Must follow Recall, which loads the list. What came due while the game was closed moves
        // without an event, as nobody can have subscribed yet.
        TakeDue();
        eachFrame = App::Get().Every(Phase::Input, [this] {
            // TakeDue returns its own list, so a handler can schedule or cancel notifications
            // without disturbing this loop.
            for (const Notification& arrived : TakeDue())
                onArrived.Raise(arrived);
        });
        onPause = AppState::Get().onPause.Subscribe([this](bool away) {
            if (!away)
                TakeDue();  // a phone has shown these already, so onArrived isn't raised
        });
    }

    // `tapped` isn't part of the record, so a new run starts without it.
    void Describe(Archive& archive) {
        archive("channels", channels)("scheduled", scheduled)("shown", shown)("lastId", lastId)("allowed", allowed);
    }

    std::vector<std::string> Channels() const override {
        std::vector<std::string> ids;
        for (const Channel& channel : channels)
            ids.push_back(channel.id);
        return ids;
    }
    void AddChannel(Channel channel) override {
        AskPhone("notifications/addChannel", {{"id", channel.id}});
        // Replaces a channel with the same id. This must come before the move below, after which
        // channel.id can't be relied on.
        std::erase_if(channels, [&](const Channel& other) { return other.id == channel.id; });
        channels.push_back(std::move(channel));
        Remember("notifications", *this);
    }
    void RemoveChannel(std::string_view id) override {
        AskPhone("notifications/removeChannel", {{"id", id}});
        std::erase_if(channels, [&](const Channel& other) { return other.id == id; });
        Remember("notifications", *this);
    }
    int Schedule(Notification notification) override {
        if (notification.id == 0)
            notification.id = ++lastId;
        // Keeps new ids clear of those that callers choose: after an explicit 9, the next
        // notification with id 0 gets 10.
        lastId = std::max(lastId, notification.id);
        AskPhone("notifications/schedule", WriteRecord(notification));
        // Only a waiting notification is replaced; one that is already shown under this id stays.
        std::erase_if(scheduled, [&](const Notification& other) { return other.id == notification.id; });
        scheduled.push_back(notification);
        Remember("notifications", *this);
        return notification.id;
    }
    void Cancel(std::optional<int> id) override { Remove("notifications/cancel", scheduled, id); }
    void Dismiss(std::optional<int> id) override { Remove("notifications/dismiss", shown, id); }

    // Searches `scheduled` last, so its entry wins if both lists have the id. The match is kept as
    // a copy, so later calls still return it without a new answer from the script, even after the
    // notification was dismissed.
    std::optional<Notification> LastTapped() const override {
        const std::optional<Json> id = PhoneScript().Take("notifications/tapped");
        for (const auto* list : {&shown, &scheduled})
            for (const Notification& notification : *list)
                if (id && *id == notification.id)
                    tapped = notification;
        return tapped;
    }
    bool Allowed() const override { return allowed; }
    void AskPermission(bool openSettings, Done<bool> done) override {
        const std::optional<Json> answer = AskPhone("notifications/permission", {{"openSettings", openSettings}});
        if (IsSilent(answer))
            return;
        allowed = IsYes(answer);
        Remember("notifications", *this);
        // The value is captured, so this callback reports its own request even if another one
        // changes `allowed` before the next frame.
        Later([done = std::move(done), now = allowed] { done(now); });
    }

private:
    // Moves what is due from `scheduled` to `shown` and returns it. A notification for second 100
    // is due at exactly 100.0, but not at 99.9.
    std::vector<Notification> TakeDue() {
        const double now = Clock::Get().Utc();
        std::vector<Notification> due;
        std::erase_if(scheduled, [&](const Notification& notification) {
            if (static_cast<double>(notification.at) > now)
                return false;
            due.push_back(notification);
            return true;
        });
        // This runs in each frame, so the file is written only if something has moved.
        if (due.empty())
            return due;
        // The list is in the order of scheduling, but arrivals are reported by time, and by id
        // within the same second.
        std::sort(due.begin(), due.end(),
                  [](const auto& a, const auto& b) { return std::tie(a.at, a.id) < std::tie(b.at, b.id); });
        shown.insert(shown.end(), due.begin(), due.end());
        Remember("notifications", *this);
        return due;
    }
    // Without an id the list is emptied. An unknown id removes nothing, but the call is still
    // noted.
    void Remove(std::string_view operation, std::vector<Notification>& from, std::optional<int> id) {
        AskPhone(operation, id ? Json{{"id", *id}} : Json::object());
        std::erase_if(from, [&](const Notification& notification) { return !id || notification.id == *id; });
        Remember("notifications", *this);
    }

    std::vector<Channel> channels;
    std::vector<Notification> scheduled, shown;
    // The highest id used so far. It is stored, so a new run doesn't give out the same ids again.
    int lastId = 0;
    bool allowed = true;
    mutable std::optional<Notification> tapped;
    Subscription eachFrame, onPause;
};

}  // namespace

void Channel::Describe(Archive& archive) {
    archive("id", id)("name", name)("text", text)("importance", importance)("privacy", privacy)("badge", badge);
    archive("lights", lights)("vibrates", vibrates)("passesQuiet", passesQuiet);
}

// These names are keys both in the stored file and in the details noted by Schedule. After a
// rename, values stored under the old key are no longer found.
void Notification::Describe(Archive& archive) {
    archive("id", id)("number", number)("channel", channel)("title", title)("text", text)("smallIcon", smallIcon);
    archive("largeIcon", largeIcon)("data", data)("at", at)("goesWhenTapped", goesWhenTapped)("longText", longText);
}

template <>
std::unique_ptr<Notifications> PhoneService<Notifications>::StandIn() {
    return std::make_unique<KeptNotifications>();
}

}  // namespace engine
