#include "engine/match/RoomClient.h"

#include <algorithm>
#include <utility>

#include "engine/base/Text.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/data/Log.h"
#include "engine/match/RoomView.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/phone/Device.h"
#include "engine/rooms/EnetLink.h"
#include "engine/rooms/RoomMessages.h"
#include "engine/rooms/RoomServer.h"

namespace engine {

namespace {

constexpr double patience = 5;         // seconds to wait for the server's first answer
constexpr double placesEvery = 0.065;  // seconds between two messages with positions
constexpr double usualSilence = 1.5;   // seconds; in a battle, each device sends something more often than this
// An object's last position is sent this many times, because messages with positions may get lost.
constexpr int placesSaid = 4;
// Seconds between two messages with all positions, also those of objects that stand still.
constexpr double allPlacesEvery = 0.5;
constexpr std::string_view here = "local://rooms";

std::unique_ptr<RoomLink> Call(const std::string& address) {
    const std::size_t colon = address.rfind(':');
    if (colon == address.npos || colon == 0)
        return {};
    const std::optional<int> port = ToNumber<int>(std::string_view(address).substr(colon + 1));
    if (!port || !std::in_range<std::uint16_t>(*port))
        return {};
    return std::make_unique<EnetLink>(address.substr(0, colon), static_cast<std::uint16_t>(*port));
}

}  // namespace

RoomClient& RoomClient::Get() { return App::Get().Single<RoomClient>(); }

RoomClient::RoomClient() {
    App& app = App::Get();
    eachFrame.push_back(app.Every(
        Phase::Input, [this] { Step(); }, Rank::Engine));
    eachFrame.push_back(app.Every(
        Phase::Update,
        [this] {
            for (const auto& [id, view] : views)
                if (view)
                    view->Glide(Clock::Get().Delta());  // so copies stand still while the game is paused
        },
        Rank::Engine));
    eachFrame.push_back(app.Every(
        Phase::EndOfFrame,
        [this] {
            SendPlaces();
            if (link)
                link->Flush();
        },
        Rank::Engine));
}

RoomClient::~RoomClient() = default;

bool RoomClient::Connect(std::string address, std::string ownVersion) {
    if (state != RoomState::Offline || !Device::Get().HasNetwork())
        return false;
    if (address == here && services.empty())
        link = local ? local->Connect() : nullptr;
    else
        link = Call(address == here ? services : address);
    if (!link)
        return false;
    version = std::move(ownVersion);
    state = RoomState::Connecting;
    stepped = Clock::Get().SinceBoot();
    connectingUntil = Clock::Get().RealTime() + patience;
    return true;
}

void RoomClient::Disconnect() {
    link.reset();
    greeted = false;
    state = RoomState::Offline;
    ForgetRoom();
}

void RoomClient::Lose(const std::string& why) {
    Disconnect();
    onDisconnected.Raise(why);
}

void RoomClient::ForgetRoom() {
    me = 0;
    room = {};
    players.clear();
    held.clear();
    views.clear();
    early.clear();
    holding = false;
}

void RoomClient::Tell(const Values& message) {
    if (link)
        link->Send(Pack(message));
}

void RoomClient::TellMe() { Tell(Message(RoomAsk::Me, own.nickname, ToValues(own.properties))); }

void RoomClient::SetMe(std::string nickname, Properties properties) {
    own.nickname = std::move(nickname);
    own.properties = std::move(properties);
    if (RoomPlayer* player = FindPlayer(me))
        *player = {me, own.nickname, own.properties};
    if (state >= RoomState::Connected)
        TellMe();
}

bool RoomClient::JoinLobby(std::string name) {
    if (state != RoomState::Connected && state != RoomState::InLobby)
        return false;
    Tell(Message(RoomAsk::Lobby, std::move(name)));
    return true;
}

bool RoomClient::AskToEnter(const Values& message) {
    if (state != RoomState::InLobby)
        return false;
    Tell(message);
    state = RoomState::Joining;
    return true;
}

bool RoomClient::Create(std::string name, RoomOptions options) {
    Values shown(options.shownInLobby.begin(), options.shownInLobby.end());
    return AskToEnter(Message(RoomAsk::Create, std::move(name), options.maxPlayers, options.keepSlotMs,
                              ToValues(options.properties), std::move(shown)));
}

bool RoomClient::Join(std::string name) { return AskToEnter(Message(RoomAsk::Join, std::move(name))); }

bool RoomClient::JoinRandom(Properties wanted) { return AskToEnter(Message(RoomAsk::JoinRandom, ToValues(wanted))); }

void RoomClient::Leave() {
    if (state != RoomState::InRoom)
        return;
    Tell(Message(RoomAsk::Leave));
    link->Flush();  // a phone may suspend the game before the frame ends
    state = RoomState::Leaving;
}

bool RoomClient::Kick(int player) {
    if (state != RoomState::InRoom || me != Master() || player == me || !FindPlayer(player))
        return false;
    Tell(Message(RoomAsk::Kick, player));
    return true;
}

bool RoomClient::Show(bool listed, bool open) {
    if (state != RoomState::InRoom || me != Master())
        return false;
    Tell(Message(RoomAsk::Show, listed, open));
    return true;
}

void RoomClient::Send(std::uint8_t code, Values data) {
    if (state == RoomState::InRoom)
        Tell(Message(RoomAsk::Event, code, std::move(data)));
}

void RoomClient::Hold(bool on) { holding = on; }

void RoomClient::Step() {
    if (!link)
        return;
    if (!Device::Get().HasNetwork())
        return Lose("there is no network");
    if (local)
        local->Step();
    // If the game was in the background for long, the server has closed the connection.
    const double sinceBoot = Clock::Get().SinceBoot();
    if (!link->Outlasts(sinceBoot - std::exchange(stepped, sinceBoot)))
        return Lose("this device was silent for too long");
    if (!greeted && link->IsReady()) {
        greeted = true;
        Tell(Message(RoomAsk::Hello, version));
    }
    HearHeld();
    while (link) {
        const std::optional<std::string> bytes = link->Take();
        if (!bytes)
            break;
        if (!Hear(*bytes))
            return Lose("the server sent a message that this game doesn't know");
    }
    if (std::exchange(roomsChanged, false))
        onRooms.Raise(std::exchange(changedRooms, {}));
    if (!link)
        return;
    if (link->IsClosed())
        return Lose("the connection was lost");
    const double now = Clock::Get().RealTime();
    if (state == RoomState::Connecting && now >= connectingUntil)
        return Lose("no answer within 5 s");
    if (state >= RoomState::Connected && now >= nextPing) {
        nextPing = now + 1;
        Tell(Message(RoomAsk::Ping, static_cast<std::int64_t>(now * 1e6)));
    }
}

float RoomClient::Silence() const {
    // Seconds for which a silence still counts after its end, while the delayed messages arrive.
    constexpr double aftermath = 3;
    const double now = Clock::Get().RealTime(), lasts = now - heard;
    return static_cast<float>(
        std::max(lasts > usualSilence ? lasts : 0.0, now - silenceEnded < aftermath ? silence : 0.0));
}

void RoomClient::HearOthers() {
    constexpr double longest = 10;  // seconds; a player who is silent for longer loses the connection
    const double now = Clock::Get().RealTime(), lasted = std::min(now - std::exchange(heard, now), longest);
    if (lasted <= usualSilence)
        return;
    NotePlaces();
    isSilent = false;
    silence = lasted;
    silenceEnded = now;
    for (const auto& [id, view] : views)
        if (view && !view->IsMine())
            view->CatchUp(static_cast<float>(silence));
}

void RoomClient::NotePlaces() {
    if (!std::exchange(isSilent, true))
        for (const auto& [id, view] : views)
            if (view && view->IsMine())
                view->beforeSilence = view->Owner()->Position();
}

bool RoomClient::Hear(const std::string& bytes) {
    if (RoomPlaces::Is(bytes)) {
        HearOthers();
        const std::optional<RoomPlaces> places = RoomPlaces::Unpack(bytes);
        if (places)
            for (const RoomPlaces::Place& place : places->places)
                Place({places->owner, place.id}, place.position);
        return places.has_value();
    }
    const std::optional<Values> message = Unpack(bytes);
    const auto* kind = message ? At<std::uint8_t>(*message, 0) : nullptr;
    if (!kind)
        return false;
    switch (RoomTell(*kind)) {
        case RoomTell::Welcome:
            return Read<std::string>(*message, [&](const std::string& name) {
                region = name;
                state = RoomState::Connected;
                if (pass)
                    Tell(Message(RoomAsk::Pass, pass()));
                TellMe();
                onConnected.Raise();
            });
        case RoomTell::Refused:
            return Read<std::uint8_t>(*message, [&](std::uint8_t why) {
                refusal = static_cast<RoomRefusal>(why);
                Lose(refusal == RoomRefusal::OtherVersion ? "the services have another version of duels"
                                                          : "the services have refused this game's messages");
            });
        case RoomTell::Lobby:
            refusal = {};
            state = RoomState::InLobby;
            changedRooms.clear();
            roomsChanged = true;
            onLobby.Raise();
            return true;
        case RoomTell::Rooms:
            return Read<Values>(*message, [&](const Values& values) {
                std::optional<RoomInfo> info = ToRoom(values);
                if (!info)
                    return false;
                changedRooms.push_back(std::move(*info));
                roomsChanged = true;
                return true;
            });
        case RoomTell::Failed:
            return Read<std::uint8_t, int, std::string>(
                *message, [&](std::uint8_t request, int failure, const std::string& text) {
                    state = RoomState::InLobby;
                    onFailed.Raise(static_cast<RoomRequest>(request), static_cast<RoomFailure>(failure), text);
                });
        case RoomTell::Joined:
            return Read<int, Values, Values>(*message, [&](int number, const Values& info, const Values& all) {
                std::optional<RoomInfo> joined = ToRoom(info);
                ForgetRoom();
                for (const Value& one : all)
                    if (const auto* values = std::get_if<Values>(&one))
                        if (std::optional<RoomPlayer> player = ToPlayer(*values))
                            players.push_back(std::move(*player));
                if (!joined || players.size() != all.size())
                    return false;
                me = number;
                room = std::move(*joined);
                room.players = static_cast<int>(players.size());
                state = RoomState::InRoom;
                heard = Clock::Get().RealTime();
                onJoined.Raise();
                return true;
            });
        case RoomTell::Left:
            state = RoomState::Connected;
            ForgetRoom();
            onLeft.Raise();
            if (state == RoomState::Connected)
                onConnected.Raise();
            return true;
        case RoomTell::Entered:
            return Read<Values>(*message, [&](const Values& values) {
                const std::optional<RoomPlayer> player = ToPlayer(values);
                if (!player || FindPlayer(player->number))
                    return false;
                players.push_back(*player);
                room.players = static_cast<int>(players.size());
                onPlayerEntered.Raise(*player);
                return true;
            });
        case RoomTell::Changed:
            return Read<Values>(*message, [&](const Values& values) {
                const std::optional<RoomPlayer> player = ToPlayer(values);
                RoomPlayer* known = player ? FindPlayer(player->number) : nullptr;
                if (!known)
                    return false;
                *known = *player;
                onPlayerChanged.Raise(*player);
                return true;
            });
        case RoomTell::Gone:
            return Read<int>(*message, [&](int number) {
                const RoomPlayer* gone = FindPlayer(number);
                if (!gone)
                    return;
                const RoomPlayer player = *gone;
                const int master = Master();
                players.erase(players.begin() + (gone - players.data()));
                room.players = static_cast<int>(players.size());
                onPlayerLeft.Raise(player);
                if (Master() != master && state == RoomState::InRoom)
                    onMaster.Raise();
            });
        case RoomTell::Shown:
            return Read<bool, bool>(*message, [&](bool listed, bool open) {
                room.listed = listed;
                room.open = open;
            });
        case RoomTell::Pong:
            return Read<std::int64_t>(*message, [&](std::int64_t time) {
                const double ms = Clock::Get().RealTime() * 1e3 - static_cast<double>(time) / 1e3;
                latencyMs = static_cast<int>(std::clamp(ms, 0.0, 1e6) + 0.5);
            });
        case RoomTell::Event:
        case RoomTell::Born:
        case RoomTell::Destroyed:
        case RoomTell::Call:
            HearOthers();
            held.push_back(*message);
            HearHeld();
            return true;
    }
    return false;
}

// A position may arrive before the object's copy is created, and is kept until then.
void RoomClient::Place(std::pair<int, int> object, Vec3 position) {
    constexpr std::size_t mostUnborn = 1000;
    if (RoomView* view = Find(object.first, object.second))
        view->GlideTo(position);
    else if (early.size() < mostUnborn)
        early[object] = position;
}

void RoomClient::HearHeld() {
    while (!holding && !held.empty()) {
        const Values message = std::move(held.front());
        held.pop_front();
        if (!HearWhenReady(message))
            Log(LogLevel::Warning, "A damaged message from the room was ignored.");
    }
}

bool RoomClient::HearWhenReady(const Values& message) {
    switch (RoomTell(*At<std::uint8_t>(message, 0))) {
        case RoomTell::Event:
            return Read<int, std::uint8_t, Values>(
                message, [&](int sender, std::uint8_t code, const Values& data) { onEvent.Raise(code, data, sender); });
        case RoomTell::Born:
            return Read<int, int, std::string, Vec3, Values>(
                message, [&](int player, int id, const std::string& name, const Vec3& place, const Values& data) {
                    if (Find(player, id))
                        return;
                    if (RoomView* view = Copy(name, place))
                        Wake(*view, player, id, data);
                    else
                        Log(LogLevel::Warning,
                            "Another player has created \"" + name + "\", which this game doesn't know.");
                });
        case RoomTell::Destroyed:
            return Read<int, int>(message, [&](int player, int id) {
                if (RoomView* view = Find(player, id))
                    engine::Destroy(view->Owner());
                views.erase({player, id});
                early.erase({player, id});
            });
        case RoomTell::Call:
            return Read<int, int, int, std::string, Values>(
                message, [&](int sender, int player, int id, const std::string& name, const Values& arguments) {
                    if (RoomView* view = Find(player, id))
                        if (const auto call = view->calls.find(name); call != view->calls.end())
                            call->second.Raise(arguments, sender);
                });
        default:
            return false;
    }
}

RoomPlayer* RoomClient::FindPlayer(int number) {
    const auto found =
        std::find_if(players.begin(), players.end(), [&](const RoomPlayer& player) { return player.number == number; });
    return found == players.end() ? nullptr : &*found;
}

RoomView* RoomClient::Find(int player, int id) const {
    const auto found = views.find({player, id});
    return found == views.end() ? nullptr : found->second.Get();
}

RoomView* RoomClient::Copy(std::string_view templateName, Vec3 position) const {
    Object* object = copyTemplate ? copyTemplate(templateName, position) : nullptr;
    RoomView* view = object ? object->Get<RoomView>() : nullptr;
    if (!view)
        engine::Destroy(object);
    return view;
}

void RoomClient::Wake(RoomView& view, int player, int id, Values data) {
    view.mine = player == me;
    view.player = player;
    view.id = id;
    view.data = std::move(data);
    view.sent = view.aim = view.bornAt = view.beforeSilence = view.Owner()->Position();
    views[{player, id}] = &view;
    view.Owner()->SetActive(true);
    for (RoomBorn* born : view.Owner()->GetBelow<RoomBorn>())
        born->OnRoomBorn(view);
    if (Find(player, id))  // OnRoomBorn may have destroyed the object
        if (const auto moved = early.extract({player, id}))
            view.GlideTo(moved.mapped());
}

Object* RoomClient::Spawn(std::string_view templateName, Vec3 position, Values data) {
    RoomView* view = state == RoomState::InRoom ? Copy(templateName, position) : nullptr;
    if (!view)
        return nullptr;
    // Sent first, because what the object sends from OnRoomBorn must find its copies.
    Tell(Message(RoomAsk::Born, ++lastId, std::string(templateName), position, data));
    view->templateName = templateName;
    Wake(*view, me, lastId, std::move(data));
    return view->Owner();
}

void RoomClient::TellAgain(RoomView& view) {
    if (state != RoomState::InRoom || !view.IsMine() || Find(view.player, view.id) != &view)
        return;
    Tell(Message(RoomAsk::Born, view.id, view.templateName, view.bornAt, view.data));
    view.repeats = placesSaid;
    view.sent = view.bornAt;
}

void RoomClient::Destroy(RoomView& view) {
    if (!view.IsMine())
        return;
    if (Find(view.player, view.id) == &view) {
        Tell(Message(RoomAsk::Destroyed, view.id));
        views.erase({view.player, view.id});
    }
    engine::Destroy(view.Owner());
}

void RoomClient::CallCopies(const RoomView& view, std::string_view name, Values arguments) {
    if (state == RoomState::InRoom && Find(view.player, view.id) == &view)
        Tell(Message(RoomAsk::Call, view.player, view.id, std::string(name), std::move(arguments)));
}

void RoomClient::SendPlaces() {
    const double now = Clock::Get().RealTime();
    if (state != RoomState::InRoom || now < nextPlaces)
        return;
    if (now - heard > usualSilence)
        NotePlaces();
    nextPlaces = now + placesEvery;
    std::erase_if(views, [](const auto& one) { return !one.second; });
    const bool isForAll = now >= nextAllPlaces;
    if (isForAll)
        nextAllPlaces = now + allPlacesEvery;
    RoomPlaces moved;
    const auto send = [&] {
        if (!moved.places.empty())
            link->SendPlaces(moved.Pack());
        moved.places.clear();
    };
    for (const auto& [id, view] : views) {
        if (id.first != me || !view->sendsPosition)
            continue;
        const Vec3 place = view->Owner()->Position();
        view->repeats = place != std::exchange(view->sent, place) ? placesSaid : std::max(view->repeats - 1, 0);
        if (view->repeats == 0 && !isForAll)
            continue;
        moved.places.push_back({id.second, place});
        if (moved.places.size() == RoomPlaces::most)
            send();
    }
    send();
}

}  // namespace engine
