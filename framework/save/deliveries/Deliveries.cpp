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
#include "engine/phone/GamesService.h"
#include "framework/backend/content/FileCodec.h"
#include "framework/save/format/Save.h"
#include "framework/save/interfaces/ISaveFeature.h"
#include "framework/save/interfaces/ISaveProvider.h"
#include "framework/save/interfaces/SaveBlocker.h"

namespace framework {

using engine::Preferences;
using foundation::AsyncResult;

namespace {
constexpr const char *listKey = "deliveries", *accountKey = "deliveries_account";
constexpr const char *receivedKey = "received", *latestKey = "latest";  // keys in the castle's save

// The account that is signed in on this device, or was the last one; empty if there never was one.
std::string Account() {
    Preferences& device = Preferences::Get();
    const std::string now = engine::GamesService::Get().Account();
    if (!now.empty() && now != device.GetText(accountKey)) {
        device.Set(accountKey, now);
        device.Flush();
    }
    return device.GetText(accountKey);
}

}  // namespace

void Delivery::Describe(engine::Archive& archive) {
    archive("id", id)("kind", kind)("castle", castle)("services", services)("time", time)("content", content);
    archive("paid", isPaid)("account", account);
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
    const std::string& here = save.CastleName();  // empty until a castle is loaded
    if (!delivery.castle.empty())
        return !here.empty() && delivery.castle != here;
    return !delivery.account.empty() && delivery.account != Account();
}

void Deliveries::Forget(const std::string& id) {
    if (std::erase_if(list, [&](const Delivery& one) { return one.id == id; }) > 0)
        Write();
}

void Deliveries::Note(std::vector<Delivery> deliveries) {
    // The highest number of entries, apart from those that must stay. The list needs a limit, because entries stay
    // until the cloud has them, and some players have no cloud.
    constexpr std::size_t most = 100;
    for (Delivery& delivery : deliveries) {
        const auto earlier = std::ranges::find(list, delivery.id, &Delivery::id);
        delivery.account = earlier == list.end() ? Account() : earlier->account;
        if (earlier == list.end())
            list.push_back(std::move(delivery));
        else
            *earlier = std::move(delivery);
    }
    const auto mayGo = [this](const Delivery& one) { return !one.isPaid && (HasReceived(one.id) || IsOfAnother(one)); };
    for (auto oldest = list.begin(); oldest != list.end() && list.size() > most;)
        oldest = mayGo(*oldest) ? list.erase(oldest) : std::next(oldest);
    Write();
}

engine::Task<AsyncResult<>> Deliveries::Add(std::vector<Delivery> deliveries) {
    std::erase_if(deliveries, [this](const Delivery& delivery) { return HasReceived(delivery.id); });
    if (!deliveries.empty())
        Note(deliveries);
    co_await save.WhenSettled();
    for (const Delivery& delivery : deliveries)
        if (const auto noted = std::ranges::find(list, delivery.id, &Delivery::id); noted != list.end())
            Receive(Delivery(*noted));
    const auto isMissing = [this](const Delivery& delivery) { return !HasReceived(delivery.id); };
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

// The goods, and the note that the castle has them, get into the same save.
bool Deliveries::Receive(const Delivery& delivery) {
    // How many ids the castle remembers: more than a device's list can contain when it returns with a backup.
    constexpr std::size_t remembered = 300;
    // How many deliveries of each kind `latest` keeps with their content: more than a device usually receives while the
    // same castle is played on another one.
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
    latest.back().account.clear();
    if (std::ranges::count(latest, delivery.kind, &Delivery::kind) > whole)
        latest.erase(std::ranges::find(latest, delivery.kind, &Delivery::kind));
    // Ids of deliveries in `list` and `latest` stay, or the castle could receive these a second time.
    const auto isOld = [this](const std::string& id) {
        return std::ranges::find(list, id, &Delivery::id) == list.end() &&
               std::ranges::find(latest, id, &Delivery::id) == latest.end();
    };
    if (const auto old = std::ranges::find_if(received, isOld); received.size() > remembered && old != received.end())
        received.erase(old);
    return true;
}

bool Deliveries::AreUnheard() const {
    return std::ranges::any_of(
        list, [this](const Delivery& delivery) { return HasReceived(delivery.id) && !IsOfAnother(delivery); });
}

void Deliveries::OnCloudHas(const Save& inCloud) {
    const engine::JsonView there = engine::JsonView(inCloud.Data())["ftrs"][SaveKey()][receivedKey];
    const auto isThere = [&](const Delivery& delivery) {
        return !IsOfAnother(delivery) &&
               std::ranges::any_of(there.Items(), [&](const auto& id) { return id.second.Text() == delivery.id; });
    };
    if (std::erase_if(list, isThere) > 0)
        Write();
}

void Deliveries::OnGivenUp(const Save& inCloud) {
    const engine::JsonView there = engine::JsonView(inCloud.Data())["ftrs"][SaveKey()][latestKey];
    Note(engine::ReadEach<Delivery>(there, latestKey));
    HandOut();
}

void Deliveries::NoteLatest() { Note(latest); }

void Deliveries::Write() const {
    Preferences& device = Preferences::Get();
    device.Set(listKey, zelk::FileCodec::Encode(engine::WriteJson(engine::WriteRecord(list))));
    device.Flush();
}

}  // namespace framework
