/*
 * Runs the rooms in which guests meet, driven entirely by Step. Each step accepts connections,
 * passes the messages of every guest through HearAll and Hear, and on to HearInRoom if they
 * concern the guest's room, then disconnects surplus guests, reports changed rooms to the lobbies
 * and deletes empty rooms. A handler that returns false gets its guest disconnected, while an
 * ordinary failure is answered with a Failed message and returns true. Guests belong to `guests`
 * and rooms to `rooms`; they refer to each other by plain pointers, so a guest must leave its room
 * before it is erased.
 */
#include "engine/rooms/RoomServer.h"

#include <algorithm>
#include <map>
#include <utility>

#include "engine/rooms/EnetHost.h"
#include "engine/rooms/LocalLink.h"
#include "engine/rooms/MatchRoom.h"
#include "engine/rooms/RoomMessages.h"

namespace engine {

namespace {

constexpr std::uint8_t battleLoadedEvent = 2;
// Above this number of guests, some without an opponent are disconnected, to make room for new ones.
constexpr std::size_t crowd = RoomLimits::guests - RoomLimits::strangers;

// A nested list counts as one value plus its contents: {1, {2, 3}} gives 1 + (1 + 2) = 4. Many
// tiny values can thus be limited separately from the packed size.
int Count(const Values& values) {
    int count = 0;
    for (const Value& value : values) {
        const auto* list = std::get_if<Values>(&value);
        count += list ? 1 + Count(*list) : 1;
    }
    return count;
}

// All profiles in a room, and all rooms of a lobby, are sent to others, so each must be small.
bool IsSmallEnough(const Properties& properties, std::size_t most) {
    const Values values = ToValues(properties);
    return Count(values) <= RoomLimits::values && Pack(values).size() <= most;
}

// Some short requests make the server send a lot. Returns the bytes of work that such a request costs in
// addition to its own.
std::size_t EchoOf(RoomAsk ask) {
    // Hear calls this with a number straight from the message, which may match no RoomAsk at all;
    // the default covers that too.
    switch (ask) {
        case RoomAsk::Lobby:
            return RoomLimits::lobby;
        case RoomAsk::Create:
        case RoomAsk::Join:
        case RoomAsk::JoinRandom:
        case RoomAsk::Leave:
        case RoomAsk::Show:
            return RoomLimits::move;
        default:
            return 0;
    }
}

}  // namespace

RoomServer::RoomServer(std::function<double()> now) : now(std::move(now)) {}
// Defined here because the header only declares RoomGuest, MatchRoom and EnetHost, and deleting
// guests and rooms needs their full types.
RoomServer::~RoomServer() = default;

std::uint16_t RoomServer::Listen(std::string address, std::uint16_t port) {
    const std::shared_ptr<EnetHost> door = doors.emplace_back(EnetHost::Listen(address, port));
    // The callback looks at onRefused when it is called, so onRefused may also be set after
    // Listen.
    door->onOlderGame = [this](std::uint32_t caller) {
        if (onRefused)
            onRefused(caller, "its game is older, and must be updated to fight duels here");
    };
    return door->Port();
}

// The guest at the other end is handled like one from the network: its link goes through Add, and
// Step hears it.
std::unique_ptr<RoomLink> RoomServer::Connect() {
    auto [guestsEnd, ourEnd] = LocalLink::Make(now, delay);
    Add(std::move(ourEnd));
    return std::move(guestsEnd);
}

// The address must be read before the link is moved into the guest, as `link` is null afterwards.
void RoomServer::Add(std::unique_ptr<RoomLink> link) {
    guests.push_back(std::make_unique<RoomGuest>());
    guests.back()->home = link->Address();
    guests.back()->link = std::move(link);
    guests.back()->connectedAt = guests.back()->lastHeard = now();
}

// If there are too many guests, the addresses with the most of them lose some first, because a flood comes from few
// addresses. Of the guests from one address, those who have been silent longest go first.
void RoomServer::SendOffIdlers() {
    const auto isStranger = [](const auto& guest) { return !guest->greeted; };
    const auto isIdle = [](const auto& guest) { return !guest->room || guest->room->IsForOne(); };
    // Removes up to `count` guests for whom `which` is true. The tally also contains addresses
    // without such guests, with the number 0. If address A has three and B has one, two removals
    // both hit A and leave one each.
    const auto sendOff = [&](const auto& which, std::size_t count) {
        std::map<std::uint32_t, std::size_t> homes;
        for (const auto& guest : guests)
            homes[guest->home] += which(guest);
        for (; count > 0; --count) {
            const auto fullest = std::ranges::max_element(homes, {}, [](const auto& home) { return home.second; });
            // false sorts before true, so matching guests of the fullest address come first, and
            // among them the one with the smallest lastHeard.
            const auto leaves = std::ranges::min_element(guests, {}, [&](const auto& guest) {
                return std::pair(!which(guest) || guest->home != fullest->first, guest->lastHeard);
            });
            // A highest number of 0 means that no matching guest is left, and then `leaves` points
            // to somebody who must stay. The check therefore comes before the removal.
            if (fullest->second-- == 0)
                return;
            Leave(**leaves);
            guests.erase(leaves);
        }
    };
    // The time runs from the connection, not from the last message, so sending something other
    // than a Hello gains no time. Strangers need no Leave, because Hear lets nobody into a room
    // before the Hello.
    std::erase_if(guests, [&](const auto& guest) {
        return isStranger(guest) && now() - guest->connectedAt > RoomLimits::strangersSilence;
    });
    if (const auto strangers = static_cast<std::size_t>(std::ranges::count_if(guests, isStranger));
        strangers > RoomLimits::strangers)
        sendOff(isStranger, strangers - RoomLimits::strangers);
    // Strangers have no room and count as idle here too. Guests in a room for several players
    // stay, even if the number remains above `crowd`.
    if (guests.size() > crowd)
        sendOff(isIdle, guests.size() - crowd);
}

bool RoomServer::HasDuels() const {
    return std::ranges::any_of(rooms, [](const auto& room) { return !room->IsEmpty() && !room->IsForOne(); });
}

void RoomServer::Step() {
    for (const auto& door : doors) {
        door->Service();
        while (std::unique_ptr<RoomLink> link = door->Accept())
            Add(std::move(link));
    }
    // Nobody is erased inside this loop, since that would invalidate the iteration. A guest
    // without a link is one to be erased afterwards, before ShowRooms sends anything to the
    // lobbies. Messages that arrived before a connection closed are still heard, because IsClosed
    // is asked after HearAll.
    for (const auto& guest : guests) {
        const std::optional<Refusal> refusal = HearAll(*guest);
        if (refusal)
            Refuse(*guest, *refusal);
        if (refusal || guest->link->IsClosed()) {
            Leave(*guest);
            guest->link.reset();
        }
    }
    std::erase_if(guests, [](const auto& guest) { return !guest->link; });
    SendOffIdlers();
    // Must come before the empty rooms are deleted: `shown` holds plain pointers to rooms, and the
    // lobbies learn of a removal from here.
    ShowRooms();
    std::erase_if(rooms, [](const auto& room) { return room->IsEmpty(); });
    for (const auto& door : doors)
        door->Flush();
}

// Stops at the first refusal and leaves later messages unread. The size of a message is charged
// before its content is looked at, so a damaged one costs as much as a good one.
std::optional<RoomServer::Refusal> RoomServer::HearAll(RoomGuest& guest) {
    while (const std::optional<std::string> bytes = guest.link->Take()) {
        guest.lastHeard = now();
        // An exception ends the connection of this one guest, instead of ending the step for
        // everybody.
        try {
            if (!guest.MaySay(bytes->size(), now()) || !guest.MayTellOthers(bytes->size(), now()))
                return Refusal{RoomRefusal::NoGame, "it sent more than any game would"};
            if (!Hear(guest, *bytes))
                return Refusal{RoomRefusal::NoGame, "it sent a message that no game would send"};
        } catch (const std::exception& error) {  // the message for the others would become too large
            return Refusal{RoomRefusal::NoGame, error.what()};
        }
        // Checked after Hear, because the guest's version is known only once its Hello has been
        // read. A guest with another version therefore gets Welcome first and then Refused.
        if (!version.empty() && guest.version != version)
            return Refusal{RoomRefusal::OtherVersion, "its game and these services have different versions of duels"};
    }
    return {};
}

// The guest learns only the kind of refusal; the text goes to onRefused.
void RoomServer::Refuse(const RoomGuest& guest, const Refusal& refusal) const {
    guest.Send(Message(RoomTell::Refused, static_cast<std::uint8_t>(refusal.kind)));
    guest.link->Flush();  // otherwise the connection would end before this message is sent
    if (onRefused)
        onRefused(guest.home, refusal.why);
}

// The first byte tells positions from other messages. Positions that arrive outside a room are
// dropped without a refusal, as the guest may have been removed while they were on their way.
bool RoomServer::Hear(RoomGuest& guest, const std::string& bytes) {
    if (RoomPlaces::Is(bytes)) {
        std::optional<RoomPlaces> places = RoomPlaces::Unpack(bytes);
        if (!places)
            return false;
        // Replaces whatever owner the device wrote, so a guest can report positions only under its
        // own number.
        places->owner = guest.player.number;
        if (guest.room)
            guest.room->TellPlaces(places->Pack(), guest);
        return true;
    }
    const std::optional<Values> message = Unpack(bytes, Author::Device);
    const auto* kind = message ? At<std::uint8_t>(*message, 0) : nullptr;
    // The first message made of values must be a Hello. EchoOf is charged on top of the size that
    // HearAll has already charged.
    if (!kind || (!guest.greeted && RoomAsk(*kind) != RoomAsk::Hello) || !guest.MaySay(EchoOf(RoomAsk(*kind)), now()))
        return false;

    switch (RoomAsk(*kind)) {
        case RoomAsk::Hello:
            // This `version` is the guest's and hides the member of the same name; HearAll
            // compares the two. The function returns nothing, which Read counts as success.
            return Read<std::string>(*message, [&](const std::string& version) {
                guest.version = version;
                guest.greeted = true;
                guest.Send(Message(RoomTell::Welcome, "local"));
            });
        case RoomAsk::Me:
            return Read<std::string, Values>(*message, [&](const std::string& nickname, const Values& given) {
                // Everything is checked before the player is changed, so a refused profile leaves
                // no half of itself behind.
                std::optional<Properties> properties = ToProperties(given);
                if (!properties || !IsSmallEnough(*properties, RoomLimits::profile) ||
                    nickname.size() > RoomLimits::name)
                    return false;
                guest.player.nickname = nickname;
                guest.player.properties = std::move(*properties);
                if (guest.room)
                    guest.room->Tell(Message(RoomTell::Changed, ToValues(guest.player)), &guest);
                return true;
            });
        case RoomAsk::Lobby:
            return Read<std::string>(*message, [&](const std::string& name) {
                if (guest.room)
                    return;
                guest.lobby = name;
                guest.inLobby = true;
                guest.Send(Message(RoomTell::Lobby));
                // Sends the rooms as they are now; later changes come from ShowRooms, which looks
                // at inLobby.
                for (const auto& room : rooms)
                    if (const RoomInfo info = room->Shown(now()); room->IsFor(guest) && !info.removed)
                        guest.Send(Message(RoomTell::Rooms, ToValues(info)));
            });
        case RoomAsk::Create:
            return Read<std::string, int, int, Values, Values>(
                *message, [&](const std::string& name, int most, int keepMs, const Values& given, const Values& shown) {
                    RoomOptions options{.maxPlayers = most, .keepSlotMs = keepMs};
                    std::optional<Properties> properties = ToProperties(given);
                    if (!properties || !IsSmallEnough(*properties, RoomLimits::description) ||
                        name.size() > RoomLimits::name)
                        return false;
                    options.properties = std::move(*properties);
                    // Entries that aren't text are skipped rather than refused.
                    for (std::size_t i = 0; i < shown.size(); ++i)
                        if (const auto* property = At<std::string>(shown, i))
                            options.shownInLobby.push_back(*property);
                    return Create(guest, name, std::move(options));
                });
        case RoomAsk::Join:
            return Read<std::string>(
                *message, [&](const std::string& name) { return Join(guest, RoomRequest::Join, Find(guest, name)); });
        case RoomAsk::JoinRandom:
            return Read<Values>(*message, [&](const Values& given) {
                const std::optional<Properties> wanted = ToProperties(given);
                if (!wanted)
                    return false;
                // New rooms are added at the end, so the oldest fitting room is chosen and fills
                // up first. If none fits, Join gets null and answers NothingFits.
                const auto fits = std::find_if(rooms.begin(), rooms.end(), [&](const auto& room) {
                    return room->IsFor(guest) && !room->IsEmpty() && room->info.open && room->info.listed &&
                           !room->IsFull(now()) && room->Fits(*wanted);
                });
                return Join(guest, RoomRequest::JoinRandom, fits == rooms.end() ? nullptr : fits->get());
            });
        case RoomAsk::Pass:
            // A pass is ignored inside a room, because Leave and OpponentOf rely on playerId
            // staying the same for the whole stay. An unknown pass outside a room clears the
            // earlier id.
            return Read<std::string>(*message, [&](const std::string& pass) {
                if (nameOf && !guest.room && pass.size() <= RoomLimits::name)
                    guest.playerId = nameOf(pass);
            });
        case RoomAsk::Ping:
            return Read<std::int64_t>(*message, [&](std::int64_t time) {  // a Pong may get lost; games ask every second
                guest.link->SendPlaces(Pack(Message(RoomTell::Pong, time)));
            });
        default:
            return bytes.size() <= RoomLimits::event && HearInRoom(guest, *message);
    }
}

bool RoomServer::HearInRoom(RoomGuest& guest, const Values& message) {
    // Stays valid throughout this function, even if the last guest leaves, since empty rooms are
    // deleted only at the end of Step.
    MatchRoom* room = guest.room;
    if (!room)
        return true;  // the guest may not know yet that it was removed from the room
    // Taken from the guest, not from the message, so nobody can speak under another number.
    const int sender = guest.player.number;
    switch (RoomAsk(*At<std::uint8_t>(message, 0))) {
        case RoomAsk::Leave:
            Leave(guest);
            guest.Send(Message(RoomTell::Left));
            return true;
        case RoomAsk::Kick:
            // A Kick that isn't allowed, or that names the sender or an unknown number, is ignored
            // without a refusal.
            return Read<int>(message, [&](int number) {
                // When a room is closed, its game has begun, and nobody can be removed any more.
                RoomGuest* other = room->IsMaster(guest) && room->info.open ? room->Find(number) : nullptr;
                if (!other || other == &guest)
                    return;
                Leave(*other);
                other->Send(Message(RoomTell::Left));
            });
        case RoomAsk::Show:
            return Read<bool, bool>(message, [&](bool listed, bool open) {
                if (!room->IsMaster(guest))
                    return;
                room->info.listed = listed;
                room->info.open = open;
                room->Tell(Message(RoomTell::Shown, listed, open));
            });
        case RoomAsk::Event:
            return Read<std::uint8_t, Values>(message, [&](std::uint8_t code, const Values& data) {
                // Reaching a battle with others clears the failures noted for the player. Those of
                // the address stay and fade with time.
                if (code == battleLoadedEvent && !room->IsForOne()) {
                    guest.hasLoaded = true;
                    failures.erase(guest.playerId);
                }
                room->Tell(Message(RoomTell::Event, sender, code, data), &guest);
            });
        case RoomAsk::Born:
            return Read<int, std::string, Vec3, Values>(
                message, [&](int id, const std::string& name, const Vec3& place, const Values& data) {
                    return room->AddObject(guest, id, Message(RoomTell::Born, sender, id, name, place, data));
                });
        case RoomAsk::Destroyed:
            return Read<int>(message, [&](int id) { room->Destroy(guest, id); });
        // Unlike in Born, the owner comes from the message, because a call may concern an object
        // of another player.
        case RoomAsk::Call:
            return Read<int, int, std::string, Values>(
                message, [&](int owner, int id, const std::string& name, const Values& arguments) {
                    room->Tell(Message(RoomTell::Call, sender, owner, id, name, arguments), &guest);
                });
        default:
            return false;
    }
}

// Empty rooms wait for their deletion and are passed over, so their names are free at once. Names
// are compared only among rooms meant for this guest.
MatchRoom* RoomServer::Find(const RoomGuest& guest, const std::string& name) const {
    const auto found = std::find_if(rooms.begin(), rooms.end(), [&](const auto& room) {
        return room->IsFor(guest) && !room->IsEmpty() && room->info.name == name;
    });
    return found == rooms.end() ? nullptr : found->get();
}

bool RoomServer::Create(RoomGuest& guest, const std::string& name, RoomOptions options) {
    if (options.maxPlayers < 1 || options.maxPlayers > RoomLimits::playersOfARoom || options.keepSlotMs < 0 ||
        options.keepSlotMs > RoomLimits::longestKeptMs)
        return false;
    // A given name ends the loop at once, even if it is taken, and is then answered with
    // NameTaken. Without one, numbers are tried until a name is free: if "Room 1" exists, the next
    // is "Room 2".
    std::string own = name;
    while (own.empty() || (name.empty() && Find(guest, own)))
        own = "Room " + std::to_string(++unnamed);
    if (Find(guest, own)) {
        guest.Send(Message(RoomTell::Failed, static_cast<std::uint8_t>(RoomRequest::Create),
                           static_cast<int>(RoomFailure::NameTaken), "There is a room of this name already."));
        return true;
    }
    // If Join turns the guest away, nobody enters the new room, and Step deletes it as an empty
    // one.
    rooms.push_back(std::make_unique<MatchRoom>(own, guest, std::move(options)));
    return Join(guest, RoomRequest::Create, rooms.back().get());
}

// Notes that others have waited in vain for this guest. Otherwise somebody who enters one room after the other, but
// comes to no battle, could keep many from playing.
void RoomServer::NoteFailure(const RoomGuest& missed) {
    const auto note = [this](auto& all, const auto& of, Allowance::Rate rate) {
        // Entries whose allowance is full again say nothing more than a missing entry, so they are
        // dropped to keep the map from growing.
        std::erase_if(all, [&](const auto& one) { return one.second.Left(rate, now()) == rate.atOnce; });
        all[of].Charge(1, rate, now());
    };
    note(failuresOfHomes, missed.home, RoomLimits::failuresOfAHome);
    if (!missed.playerId.empty())
        note(failures, missed.playerId, RoomLimits::failures);
}

bool RoomServer::MayEnter(const RoomGuest& guest) {
    // No entry means no recent failure. Otherwise at least one whole failure must be left: with an
    // atOnce of 3, three quick failures leave 0, and the guest has to wait until one has come
    // back. Guests without a playerId are judged by their address alone, as NoteFailure stores no
    // empty id.
    const auto isLeft = [this](auto& all, const auto& of, Allowance::Rate rate) {
        const auto found = all.find(of);
        return found == all.end() || found->second.Left(rate, now()) >= 1;
    };
    return isLeft(failuresOfHomes, guest.home, RoomLimits::failuresOfAHome) &&
           isLeft(failures, guest.playerId, RoomLimits::failures);
}

// A request that can't be met still returns true. False comes only from the last case, when the
// bytes sent by Enter exceed the guest's allowance; the guest is in the room by then, and Step
// makes it leave.
bool RoomServer::Join(RoomGuest& guest, RoomRequest request, MatchRoom* room) {
    if (guest.room)
        return true;
    const auto fail = [&](RoomFailure why, const char* text) {
        guest.Send(
            Message(RoomTell::Failed, static_cast<std::uint8_t>(request), static_cast<int>(why), std::string(text)));
    };
    // The order matters: `room` may be null until both checks for it are done.
    if (!MayEnter(guest))
        fail(RoomFailure::OthersWaited, "This player has left too many opponents waiting.");
    else if (!room && request == RoomRequest::JoinRandom)
        fail(RoomFailure::NothingFits, "No open room fits.");
    else if (!room)
        fail(RoomFailure::NoSuchRoom, "There is no such room.");
    else if (!room->info.open)
        fail(RoomFailure::Closed, "The room is closed.");
    else if (room->IsFull(now()))
        fail(RoomFailure::Full, "The room is full.");
    else
        return guest.MaySay(room->Enter(guest, now()), now());
    return true;
}

void RoomServer::Leave(RoomGuest& guest) {
    if (!guest.room)
        return;
    // NoShows and the meetings need the guest still in its room, so the room's own Leave comes
    // last.
    for (const RoomGuest* missed : guest.room->NoShows(guest, now()))
        NoteFailure(*missed);
    // A meeting begins when the later of the two enters: with entries at 10 and 40 and a departure
    // at 100, it lasts from 40 to 100. Both need an id, since OpponentOf searches by it.
    for (const RoomGuest* other : guest.room->Guests())
        if (other != &guest && !guest.playerId.empty() && !other->playerId.empty())
            meetings.push_back({guest.playerId, other->playerId, std::max(guest.entered, other->entered), now()});
    // Meetings are added in the order of their ends, so looking at the front is enough to find the
    // outdated ones.
    while (!meetings.empty() &&
           (meetings.size() > RoomLimits::meetings || now() - meetings.front().end > RoomLimits::meetingsRemembered))
        meetings.pop_front();
    guest.room->Leave(guest, now());
}

std::string RoomServer::OpponentOf(const std::string& name, double secondsAgo) const {
    // Seconds for which a meeting still counts after its end, because a victory over a player who left is reported a
    // little later.
    constexpr double aftermath = 15;
    const double then = now() - secondsAgo;
    // Meetings that still last go first; ended ones follow, the latest first. For a meeting from
    // 40 to 100, a question about 110 still finds the opponent, as 110 <= 100 + 15, but one about
    // 120 doesn't.
    for (const auto& guest : guests)
        if (guest->room && guest->playerId == name)
            for (const RoomGuest* other : guest->room->Guests())
                if (other != guest.get() && std::max(guest->entered, other->entered) <= then &&
                    !other->playerId.empty())
                    return other->playerId;
    for (auto meeting = meetings.rbegin(); meeting != meetings.rend(); ++meeting)
        if ((meeting->one == name || meeting->other == name) && meeting->begin <= then &&
            then <= meeting->end + aftermath)
            return meeting->one == name ? meeting->other : meeting->one;
    return {};
}

void RoomServer::ShowRooms() {
    for (const auto& room : rooms) {
        const RoomInfo info = room->Shown(now());
        Values values = ToValues(info);
        const auto known =
            std::find_if(shown.begin(), shown.end(), [&](const auto& one) { return one.first == room.get(); });
        // Skips rooms about which the lobbies would learn nothing new: a known room with equal
        // values, or one that was removed before it was ever shown.
        if (known == shown.end() ? info.removed : known->second == values)
            continue;
        for (const auto& guest : guests)
            if (guest->inLobby && room->IsFor(*guest))
                guest->Send(Message(RoomTell::Rooms, values));
        // The old entry goes in any case, and a removed room gets no new one, so no pointer to it
        // remains when Step deletes it. The values are moved only after all guests have been told.
        if (known != shown.end())
            shown.erase(known);
        if (!info.removed)
            shown.emplace_back(room.get(), std::move(values));
    }
}

}  // namespace engine
