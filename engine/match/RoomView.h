#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "engine/rooms/Value.h"

namespace engine {

// Connects the copies of one object on all devices. The object that RoomClient::copyTemplate returns must have this
// component.
class RoomView : public Component {
public:
    void Describe(Archive& archive) override;

    bool IsMine() const { return mine; }  // also true for objects that were created without a room
    int OwnerNumber() const { return player; }
    const Values& Data() const { return data; }

    // Calls the handlers of this object's copies on the other devices.
    void Call(std::string_view name, Values arguments);
    // The handler gets the arguments and the number of the calling player.
    Event<const Values&, int>& On(std::string_view name);

    bool sendsPosition = false;  // true: the copies follow this object
    // Units per second that a copy moves on average at most, even if its owner reports more; 0: no limit.
    float fastest = 0;
    void CatchUp(float silence);  // lets a copy move at once as far as it could have walked in this many seconds
    Vec3 Told() const;            // the position that the owner reported, limited to what the object can have reached
    // For this device's own objects: where the object was when this device noticed that the others were silent.
    Vec3 BeforeSilence() const { return beforeSilence; }

private:
    friend class RoomClient;

    void GlideTo(Vec3 place);
    void Glide(float seconds);

    bool mine = true;
    int player = 0, id = 0;
    Values data;
    std::string templateName;
    Vec3 bornAt, beforeSilence;
    std::map<std::string, Event<const Values&, int>, std::less<>> calls;
    Vec3 sent, aim;
    int repeats = 0;
    float glides = 0;  // seconds in which the copy should reach the reported position
    float ahead = 0;   // distance that the copy may move now
};

class RoomBorn {
public:
    virtual ~RoomBorn() = default;
    virtual void OnRoomBorn(RoomView& view) = 0;  // at this time the view has its data, and the object is active
};

}  // namespace engine
