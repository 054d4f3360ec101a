#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "engine/rooms/Value.h"

namespace engine {

// Ties the copies of one object on all devices together. It stands on the template's top object.
class RoomView : public Component {
public:
    void Describe(Archive& archive) override;

    bool IsMine() const { return mine; }        // this device made it; so, too, without a room
    int OwnerNumber() const { return player; }  // of the player who made it
    const Values& Data() const { return data; }

    void Call(std::string_view name, Values arguments);    // heard by this object's copies on the other devices
    Event<const Values&, int>& On(std::string_view name);  // arguments, number of the calling player

    bool sendsPosition = false;   // the copies follow where the owner's object goes
    float fastest = 0;            // units a second, for a copy: it believes no more; 0: any leap
    void CatchUp(float silence);  // so many seconds' way it may go at once
    Vec3 Told() const;            // where its owner has it, as far as it can have come there
    Vec3 BeforeSilence() const { return beforeSilence; }  // where the others saw it when they were heard last

private:
    friend class RoomClient;

    void GlideTo(Vec3 place);
    void Glide(float seconds);

    bool mine = true;
    int player = 0, id = 0;  // id: among the player's objects
    Values data;
    std::string templateName;  // as it was born, to tell that again
    Vec3 bornAt, beforeSilence;
    std::map<std::string, Event<const Values&, int>, std::less<>> calls;
    Vec3 sent, aim;
    int repeats = 0;   // so often will `sent` be said again
    float glides = 0;  // seconds left
    float ahead = 0;   // so far it may go at once
};

// For components that want to know, on every device.
class RoomBorn {
public:
    virtual ~RoomBorn() = default;
    virtual void OnRoomBorn(RoomView& view) = 0;  // the view has its data, and the object is active
};

}  // namespace engine
