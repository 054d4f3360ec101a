#pragma once

#include <cstdint>
#include <map>
#include <string>

namespace engine {
class Archive;
}

namespace framework {
class Save;

// Where a castle comes from. It has a name of its own, counts its states, and knows the last one that was made on each
// device. So every save tells by itself whether another one is what this castle has been, what has become of it, or a
// different castle. Times tell nothing: they run for castles that nobody plays, too.
class SaveLine {
public:
    static constexpr const char* key = "line";  // its place among the features' parts of a save

    static SaveLine Of(const Save& save);
    void Describe(engine::Archive& archive);

    const std::string& Name() const { return name; }  // empty: nobody has given it one yet
    std::int64_t Count() const { return count; }
    std::int64_t Time() const { return time; }  // of the save

    bool Includes(const SaveLine& other) const;  // the other one is our own earlier state, or was given up for this one
    bool GrewOutOf(const SaveLine& other) const;  // it is the same castle, later

    // What a player who has to choose reads about it.
    std::string player;       // the player's name; empty: there is none yet
    std::int64_t played = 0;  // the date of the last deed, in Unix seconds; 0: unknown
    std::int64_t age = 0;     // of the castle at that moment, in seconds; 0: an older game doesn't tell

    void GoOn();            // on this device, with the castle that was loaded
    void Remember() const;  // this device sends it to the cloud
    // The player has done something that has to stay. Only that makes a new state.
    void NoteDeed(std::int64_t saveTime, std::int64_t date);
    void NoteSave(std::int64_t saveTime);
    void GiveUp(const SaveLine& other);  // the player has chosen this castle in place of that one

private:
    std::string LastDevice() const;
    void NoteStateOf(const std::string& device, std::int64_t state);

    std::string name;
    std::string hand;                  // the mark by which this device counts the states of this castle
    std::int64_t count = 0, time = 0;  // time: the save's own. Games that know no lines leave an old one
    std::map<std::string, std::int64_t> states, givenUp;  // by device the last one
};

}  // namespace framework
