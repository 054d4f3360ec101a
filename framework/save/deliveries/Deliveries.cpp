#include "framework/save/deliveries/Deliveries.h"

#include <algorithm>
#include <exception>
#include <iterator>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"
#include "engine/data/Log.h"
#include "engine/data/Preferences.h"
#include "engine/data/Records.h"
#include "framework/backend/content/FileCodec.h"
#include "framework/save/format/Save.h"
#include "framework/save/interfaces/ISaveFeature.h"
#include "framework/save/interfaces/ISaveProvider.h"
#include "framework/save/interfaces/SaveBlocker.h"

namespace framework {

using engine::Preferences;
using foundation::AsyncResult;

namespace {
constexpr const char* listKey = "deliveries";
constexpr const char *receivedKey = "received", *latestKey = "latest";  // keys in the castle's save
}  // namespace

void Delivery::Describe(engine::Archive& archive) {
    archive("id", id)("kind", kind)("castle", castle)("services", services)("time", time)("content", content);
}

Deliveries::Deliveries(ISaveFeature& save) : save(save) {
    if (const auto text = zelk::FileCodec::DecodeFile(Preferences::Get().GetText(listKey)))
        try {
            const engine::Json all = engine::ParseJson(*text, listKey);
            list = engine::ReadEach<Delivery>(all, listKey);
        } catch (const std::exception&) {
            engine::ReportException("The device's list of deliveries");
        }
}

void Deliveries::DescribeState(engine::Archive& state) {
    state(receivedKey, received)(latestKey, latest);
    if (state.Reading())
        hasNew = AreUnheard();  // the last run may have ended before it made a new state with what it had received
}

void Deliveries::SetReceiver(std::string kind, Receiver receive) {
    receivers[std::move(kind)] = std::move(receive);
    HandOut();
}

bool Deliveries::HasReceived(const std::string& id) const { return std::ranges::find(received, id) != received.end(); }
bool Deliveries::IsOfAnother(const Delivery& delivery) const {
    return !delivery.castle.empty() && delivery.castle != save.CastleName();
}

void Deliveries::Forget(const std::string& id) {
    if (std::erase_if(list, [&](const Delivery& one) { return one.id == id; }) > 0)
        Write();
}

void Deliveries::Note(Delivery delivery) {
    // The highest number of entries. The list needs a limit, because entries only leave it once the cloud has them, and
    // some players have no cloud.
    constexpr std::size_t most = 100;
    if (const auto earlier = std::ranges::find(list, delivery.id, &Delivery::id); earlier != list.end())
        *earlier = std::move(delivery);
    else
        list.push_back(std::move(delivery));
    if (list.size() > most) {
        const auto isNotAwaited = [this](const Delivery& one) { return HasReceived(one.id) || IsOfAnother(one); };
        const auto oldest = std::ranges::find_if(list, isNotAwaited);
        // If the castle waits for all of them, the newest is removed. Otherwise a service that sends many gifts could
        // push out a purchase that still waits.
        list.erase(oldest == list.end() ? std::prev(list.end()) : oldest);
    }
    Write();
}

engine::Task<AsyncResult<>> Deliveries::Add(std::vector<Delivery> deliveries) {
    const auto isMissing = [this](const Delivery& delivery) { return !HasReceived(delivery.id); };
    for (const Delivery& delivery : deliveries)
        if (isMissing(delivery))
            Note(delivery);
    co_await save.WhenSettled();
    for (const Delivery& delivery : deliveries)  // the device's list may have had no room for some of them
        Receive(delivery);
    if (const auto missing = std::ranges::find_if(deliveries, isMissing); missing != deliveries.end())
        co_return AsyncResult<>(-1, "The castle can't receive this delivery yet: " + missing->id);
    const int now = count;
    if (saved == now)
        co_return AsyncResult<>();
    const AsyncResult<> written = co_await save.SaveAndWait({});
    if (written.Success())
        saved = std::max(saved, now);
    co_return written;
}

void Deliveries::HandOut() {
    if (!handingOut.Running())
        handingOut = tasks.Start(HandOutWhenSettled());
}

void Deliveries::HandOutOwn() {
    for (const Delivery& delivery : std::vector(list))
        if (!delivery.castle.empty())
            Receive(delivery);
}

engine::Task<> Deliveries::HandOutWhenSettled() {
    co_await save.WhenSettled();
    bool isAnyReceived = false;
    for (const Delivery& delivery : std::vector(list))
        isAnyReceived |= Receive(delivery);
    if (isAnyReceived && save.SaveManager())
        save.SaveManager()->Save(SavePriority::Important);
}

// Gives the castle a delivery. The goods, and the note that the castle has them, get into the same save.
bool Deliveries::Receive(const Delivery& delivery) {
    // How many ids the castle remembers: more than a device's list can contain when it returns with a backup.
    constexpr std::size_t remembered = 300;
    // How many deliveries of each kind `latest` keeps with their content: more than a device receives while the same
    // castle is played on another one.
    constexpr std::int64_t whole = 20;
    const auto receive = receivers.find(delivery.kind);
    if (HasReceived(delivery.id) || receive == receivers.end() || IsOfAnother(delivery))
        return false;
    const SaveBlocker together(save.SaveManager());
    try {
        if (!receive->second(delivery))
            return false;
    } catch (const std::exception&) {  // the delivery is damaged, or comes from a newer version of the game
        engine::ReportException("The delivery " + delivery.id);
        return false;
    }
    received.push_back(delivery.id);
    ++count;
    hasNew = true;
    latest.push_back(delivery);
    if (std::ranges::count(latest, delivery.kind, &Delivery::kind) > whole)
        latest.erase(std::ranges::find(latest, delivery.kind, &Delivery::kind));
    // Ids of deliveries in `latest` stay. Otherwise another state of this castle, which also has them there, could
    // bring them a second time when it is given up.
    const auto isOld = [this](const std::string& id) {
        return std::ranges::find(latest, id, &Delivery::id) == latest.end();
    };
    if (const auto old = std::ranges::find_if(received, isOld); received.size() > remembered && old != received.end())
        received.erase(old);
    return true;
}

bool Deliveries::AreUnheard() const {
    return std::ranges::any_of(list, [this](const Delivery& delivery) { return HasReceived(delivery.id); });
}

void Deliveries::OnCloudHas(const Save& inCloud) {
    const engine::JsonView there = engine::JsonView(inCloud.Data())["ftrs"][SaveKey()][receivedKey];
    const auto isThere = [&](const Delivery& delivery) {
        return std::ranges::any_of(there.Items(), [&](const auto& id) { return id.second.Text() == delivery.id; });
    };
    if (std::erase_if(list, isThere) > 0)
        Write();
}

void Deliveries::OnGivenUp(const Save& inCloud) {
    const engine::JsonView there = engine::JsonView(inCloud.Data())["ftrs"][SaveKey()][latestKey];
    if (auto deliveries = engine::ReadEach<Delivery>(there, latestKey); !deliveries.empty())
        tasks.Start(TakeOver(std::move(deliveries)));
}

engine::Task<> Deliveries::TakeOver(std::vector<Delivery> deliveries) {
    co_await save.WhenSettled();  // then it is known what this castle has received
    std::erase_if(deliveries, [this](const Delivery& delivery) { return HasReceived(delivery.id); });
    for (Delivery& delivery : deliveries)
        Note(std::move(delivery));
    if (!deliveries.empty())
        HandOut();
}

void Deliveries::Write() const {
    Preferences& device = Preferences::Get();
    device.Set(listKey, zelk::FileCodec::Encode(engine::WriteJson(engine::WriteRecord(list))));
    device.Flush();
}

}  // namespace framework
