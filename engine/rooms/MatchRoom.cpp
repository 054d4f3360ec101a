/*
 * Keeps the guests of a room, passes messages among them and stores the packed births of objects,
 * so that later guests can catch up. The room only points to its guests, so each must go through
 * Leave before it is destroyed. Numbers rise with each Enter and are never reused, which keeps the
 * guests sorted and lets an object's owner be recognised as gone. When the first guest leaves, the
 * next one becomes master.
 */
#include "engine/rooms/MatchRoom.h"

#include <algorithm>
#include <utility>

#include "engine/rooms/RoomLink.h"
#include "engine/rooms/RoomMessages.h"

namespace engine {

namespace {

std::string Told(const Values& message) { return Pack(message, Author::Server); }

}  // namespace

void RoomGuest::Send(const Values& message) const { link->Send(Told(message)); }

bool RoomGuest::MaySay(std::size_t bytes, double now) {
    // The fixed extra makes many tiny messages costly, too: one of 36 bytes takes 100 from the
    // allowance.
    return work.Take(static_cast<double>(bytes) + RoomLimits::message, RoomLimits::work, now);
}

bool RoomGuest::MayTellOthers(std::size_t bytes, double now) {
    // Outside a room there is nobody to tell, so nothing is taken from the allowance.
    return !room || news.Take(static_cast<double>(bytes) + RoomLimits::newsMessage, RoomLimits::news, now);
}

MatchRoom::MatchRoom(std::string name, const RoomGuest& creator, RoomOptions options)
    : info{.name = std::move(name), .maxPlayers = options.maxPlayers, .properties = std::move(options.properties)},
      version(creator.version),
      lobby(creator.lobby),
      shownInLobby(std::move(options.shownInLobby)),
      keepSlotSeconds(options.keepSlotMs / 1000.0) {}

// Places kept for players who left count as well: with two places, one guest and one kept place
// make the room full.
bool MatchRoom::IsFull(double now) const { return Shown(now).players >= info.maxPlayers; }

// Each wanted property must be present with an equal value, so an empty wish fits every room.
bool MatchRoom::Fits(const Properties& wanted) const {
    return std::all_of(wanted.begin(), wanted.end(), [&](const auto& property) {
        const auto found = info.properties.find(property.first);
        return found != info.properties.end() && found->second == property.second;
    });
}

RoomInfo MatchRoom::Shown(double now) const {
    RoomInfo shown = info;
    shown.players = static_cast<int>(guests.size() + std::count_if(closedSlots.begin(), closedSlots.end(),
                                                                   [&](double until) { return until > now; }));
    shown.removed = !info.listed || guests.empty();
    // Only the copy loses the properties that the lobby may not see.
    std::erase_if(shown.properties, [&](const auto& property) {
        return std::find(shownInLobby.begin(), shownInLobby.end(), property.first) == shownInLobby.end();
    });
    return shown;
}

std::size_t MatchRoom::Enter(RoomGuest& guest, double now) {
    guest.room = this;
    guest.entered = now;
    guest.hasLoaded = false;
    guest.inLobby = false;
    guest.player.number = ++lastNumber;
    guests.push_back(&guest);
    // Collected after the guest was added, so the list includes the guest itself.
    Values players;
    for (const RoomGuest* other : guests)
        players.push_back(ToValues(other->player));
    guest.Send(Message(RoomTell::Joined, guest.player.number, ToValues(info), std::move(players)));
    Tell(Message(RoomTell::Entered, ToValues(guest.player)), &guest);
    // Sent after Joined, so that the guest knows the players before their objects. Objects whose
    // owners have left are included.
    for (const Born& object : objects)
        guest.link->Send(object.birth);
    return BytesOf([](const Born&) { return true; });
}

// Everybody waits for the room's master to load the battle. Only those who have loaded it themselves wait for the other
// players.
std::vector<const RoomGuest*> MatchRoom::NoShows(const RoomGuest& leaving, double now) const {
    // True if `one` has waited too long for `other`, in pairs that involve `leaving`. The wait
    // starts when the later of the two enters: for entries at 10 and 25 seconds, it is too long
    // from 55 on.
    const auto waitsFor = [&](const RoomGuest& one, const RoomGuest& other) {
        return &one != &other && (&one == &leaving || &other == &leaving) && (IsMaster(other) || one.hasLoaded) &&
               now - std::max(one.entered, other.entered) >= RoomLimits::patience;
    };
    std::vector<const RoomGuest*> missed;
    for (const RoomGuest* other : guests)
        if (!other->hasLoaded && std::ranges::any_of(guests, [&](const auto* one) { return waitsFor(*one, *other); }))
            missed.push_back(other);
    return missed;
}

void MatchRoom::Leave(RoomGuest& guest, double now) {
    guest.room = nullptr;
    std::erase(guests, &guest);
    // Expired places are dropped here, which keeps the list from growing with every departure.
    std::erase_if(closedSlots, [&](double until) { return until <= now; });
    closedSlots.push_back(now + keepSlotSeconds);
    Tell(Message(RoomTell::Gone, guest.player.number));
    // The guest is already out of the list, so its own objects count as left behind, too.
    const auto isLeftBehind = [&](const Born& object) { return !Find(object.owner); };
    for (std::size_t left = BytesOf(isLeftBehind); left > RoomLimits::leftBehind;) {
        // New objects are appended, so the first match is the oldest. With 130 KB left behind in
        // objects of 1 KB, the two oldest go.
        const auto oldest = std::ranges::find_if(objects, isLeftBehind);
        left -= oldest->birth.size();
        objects.erase(oldest);
    }
}

std::size_t MatchRoom::BytesOf(const std::function<bool(const Born&)>& which) const {
    std::size_t bytes = 0;
    for (const Born& object : objects)
        bytes += which(object) ? object.birth.size() : 0;
    return bytes;
}

RoomGuest* MatchRoom::Find(int number) const {
    const auto found =
        std::find_if(guests.begin(), guests.end(), [&](const auto* one) { return one->player.number == number; });
    return found == guests.end() ? nullptr : *found;
}

// Packs the message once, and everybody gets the same bytes.
void MatchRoom::Tell(const Values& message, const RoomGuest* except) const { SendAll(Told(message), except); }

void MatchRoom::SendAll(const std::string& bytes, const RoomGuest* except) const {
    for (const RoomGuest* guest : guests)
        if (guest != except)
            guest->link->Send(bytes);
}

// The bytes are passed on as they are, through the link's SendPlaces, which may lose them on a
// network.
void MatchRoom::TellPlaces(const std::string& bytes, const RoomGuest& sender) const {
    for (const RoomGuest* guest : guests)
        if (guest != &sender)
            guest->link->SendPlaces(bytes);
}

bool MatchRoom::AddObject(const RoomGuest& owner, int id, const Values& birth) {
    const int number = owner.player.number;
    // A repeated id replaces the earlier birth, which therefore doesn't count towards the limit.
    // It stays removed even if the new one is refused.
    std::erase_if(objects, [&](const Born& object) { return object.owner == number && object.id == id; });
    std::string told = Told(birth);
    // Each player gets an equal share of the room's limit: 128 KB with two places, 32 KB with
    // eight.
    if (told.size() + BytesOf([number](const Born& object) { return object.owner == number; }) >
        RoomLimits::births / static_cast<std::size_t>(info.maxPlayers))
        return false;
    objects.push_back({number, id, std::move(told)});
    SendAll(objects.back().birth, &owner);
    return true;
}

void MatchRoom::Destroy(const RoomGuest& owner, int id) {
    const int number = owner.player.number;
    // The others hear of it only if the room still kept the object.
    if (std::erase_if(objects, [&](const Born& object) { return object.owner == number && object.id == id; }) > 0)
        Tell(Message(RoomTell::Destroyed, number, id), &owner);
}

}  // namespace engine
