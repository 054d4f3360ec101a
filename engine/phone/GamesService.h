#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/Answer.h"
#include "engine/phone/PhoneService.h"

namespace engine {

struct SavedGame {
    int handle = 0;
    std::string name, description;
    std::int64_t playedSeconds = 0;
};

struct GamesAnswer {
    int status = 0;  // 0: success
    std::string text, bytes;
    std::vector<SavedGame> games;
};

class GamesService : public PhoneService<GamesService> {
public:
    virtual bool IsSignedIn() const = 0;
    virtual bool IsElsewhere() const = 0;  // false: the saved games are only on this device, and lost with it
    // The id of the player's account; empty if nobody is signed in, or the games are only on this device.
    virtual std::string Account() const = 0;
    virtual void SignIn(Done<GamesAnswer> done) = 0;  // if it fails, the answer's `text` says why
    virtual void ListGames(Done<GamesAnswer> done) = 0;
    // Creates the saved game if it is missing. If two devices have each saved a copy of their own, it opens the one
    // with the longer play time.
    virtual void OpenGame(std::string name, Done<GamesAnswer> done) = 0;
    virtual void ReadGame(int handle, Done<GamesAnswer> done) = 0;
    virtual void DeleteGame(int handle, Done<GamesAnswer> done) = 0;
    virtual void CommitGame(SavedGame game, std::string bytes, Done<GamesAnswer> done) = 0;
    virtual void ReportScore(std::string board, std::int64_t score, Done<GamesAnswer> done) = 0;
    virtual void ReportProgress(std::string achievement, double progress, Done<GamesAnswer> done) = 0;
    virtual void ShowBoards() = 0;
    virtual void ShowAchievements() = 0;
};

}  // namespace engine
