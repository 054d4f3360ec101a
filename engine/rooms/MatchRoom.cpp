#include "engine/rooms/MatchRoom.h"

#include <algorithm>

#include "engine/rooms/RoomLink.h"
#include "engine/rooms/RoomMessages.h"

namespace engine {

void RoomGuest::Send(const Values& message) const { link->Send(Pack(message)); }

MatchRoom::MatchRoom(std::string name, const RoomGuest& creator, RoomOptions options)
    : info{.name = std::move(name), .maxPlayers = options.maxPlayers, .properties = std::move(options.properties)},
      version(creator.version),
      lobby(creator.lobby),
      shownInLobby(std::move(options.shownInLobby)),
      keepSlot(options.keepSlotMs / 1000.0) {}

bool MatchRoom::IsFull(double now) const { return Shown(now).players >= info.maxPlayers; }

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
    std::erase_if(shown.properties, [&](const auto& property) {
        return std::find(shownInLobby.begin(), shownInLobby.end(), property.first) == shownInLobby.end();
    });
    return shown;
}

void MatchRoom::Enter(RoomGuest& guest) {
    guest.room = this;
    guest.inLobby = false;
    guest.player.number = ++lastNumber;
    guests.push_back(&guest);
    Values players;
    for (const RoomGuest* other : guests)
        players.push_back(ToValues(other->player));
    guest.Send(Message(RoomTell::Joined, guest.player.number, ToValues(info), std::move(players)));
    Tell(Message(RoomTell::Entered, ToValues(guest.player)), &guest);
    for (const auto& [id, birth] : objects)
        guest.Send(birth);
}

void MatchRoom::Leave(RoomGuest& guest, double now) {
    guest.room = nullptr;
    std::erase(guests, &guest);
    std::erase_if(closedSlots, [&](double until) { return until <= now; });
    closedSlots.push_back(now + keepSlot);
    Tell(Message(RoomTell::Gone, guest.player.number));
}

RoomGuest* MatchRoom::Find(int number) const {
    const auto found =
        std::find_if(guests.begin(), guests.end(), [&](const auto* one) { return one->player.number == number; });
    return found == guests.end() ? nullptr : *found;
}

void MatchRoom::Tell(const Values& message, const RoomGuest* except) const {
    for (const RoomGuest* guest : guests)
        if (guest != except)
            guest->Send(message);
}

void MatchRoom::TellPlaces(const std::string& bytes, const RoomGuest& sender) const {
    for (const RoomGuest* guest : guests)
        if (guest != &sender)
            guest->link->SendPlaces(bytes);
}

void MatchRoom::Bear(const RoomGuest& owner, int id, Values birth) {
    Tell(birth, &owner);
    objects.push_back({{owner.player.number, id}, std::move(birth)});
}

void MatchRoom::Destroy(const RoomGuest& owner, int id) {
    const std::pair which(owner.player.number, id);
    if (std::erase_if(objects, [&](const auto& object) { return object.first == which; }) > 0)
        Tell(Message(RoomTell::Destroyed, which.first, id), &owner);
}

}  // namespace engine
