#pragma once

#include <cstdint>
#include <map>
#include <string>

namespace engine {
class Archive;
}

namespace framework {
class Save;

// The history of a castle, which is part of each of its saves: a unique name, the number of the present state, and the
// last state that was made on each device. It tells whether another save is an earlier state of this castle, a later
// one, or a different castle. The time of a save can't tell that, because it also grows while the player does
// nothing.
class SaveLine {
public:
    static constexpr const char* key = "line";

    static SaveLine Of(const Save& save);
    void Describe(engine::Archive& archive);

    const std::string& Name() const { return name; }  // the castle's unique name; empty: it has none yet
    std::int64_t Count() const { return count; }
    std::int64_t Time() const { return time; }  // when the save was made, in seconds of TimeModule::TotalTime

    bool Contains(const SaveLine& other) const;  // true: the other is this state of the castle or an earlier one
    bool Includes(const SaveLine& other) const;  // also true if the other was given up for this castle
    // True: Includes(other), and the other has the same name or none yet.
    bool GrewOutOf(const SaveLine& other) const;

    // These are shown to a player who must choose between two castles.
    std::string player;
    std::int64_t played = 0;  // when the player last did something, in Unix seconds; 0: unknown
    // The castle's age when the player last did something, in seconds; 0: unknown, from an older version.
    std::int64_t age = 0;

    void GoOn();            // continues the loaded castle on this device
    void Remember() const;  // notes on the device that this state was loaded, or is sent to the cloud
    // Makes a new state, because the player has done something that must be kept. Saving alone makes none,
    // except for a new castle.
    void NoteDeed(std::int64_t saveTime, std::int64_t date);
    void NoteSave(std::int64_t saveTime);
    void GiveUp(const SaveLine& other);

private:
    std::string LastDevice() const;
    void NoteStateOf(const std::string& device, std::int64_t state);

    std::string name;
    std::string thisDevice;            // the key under which this device counts its states of this castle
    std::int64_t count = 0, time = 0;  // `time` is that of the save; older versions of the game don't update it
    std::map<std::string, std::int64_t> states, givenUp;  // by device: its last state, and the state that was given up
};

}  // namespace framework
