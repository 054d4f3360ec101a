#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>

#include "engine/base/Event.h"
#include "engine/core/TaskList.h"
#include "foundation/Protected.h"
#include "framework/core/TimeModuleParams.h"

namespace engine {
class Archive;
}

namespace framework {
class SavedTime;

enum class ChronometerEventType {
    Invalidated = 1,  // away for too long: the server is asked again
    Validated = 2,
    ServerNotAvailable = 3,
    ServerAnswerNotCorrect = 4,
    ValidatedOffline = 5,  // no answer, and the game may do without
};

class ChronometerTick {
public:
    std::int64_t DeltaSeconds = 0;  // how many have just passed
    std::int64_t ActualTime = 0, TotalTime = 0;
    bool OfflineTick = false;  // away from the game
};

// The clock that the player cannot move. A server tells the time; from then on it advances by the device's seconds
// since boot, which no setting changes, through pauses and while the game is closed. The device's calendar counts only
// while no server was ever heard. All times are whole seconds.
class TimeModule {
public:
    static TimeModule& Instance();

    static std::int64_t ActualTime();                   // Unix time
    static std::int64_t ServiceTime();                  // the services' own clock: the game's runs ahead of it
    static std::int64_t TotalTime();                    // since the first launch, closed times included
    static bool IsValid() { return Instance().valid; }  // the server has confirmed it lately

    TimeModule();

    void Init(const TimeModuleParams& settings) { params = settings; }
    bool IsOffline() const { return params.workWithoutInternet; }

    // Asks the server again. Ends with what came of it, which ChronometerUpdated tells, too. As long as nobody confirms
    // the time, it is asked for again by itself.
    engine::Task<ChronometerEventType> Validate();
    // After too long a time without a server the game waits here until the player has found one.
    engine::Task<> CheckOffline();

    engine::Event<ChronometerEventType> ChronometerUpdated;
    engine::Event<const ChronometerTick&> Ticked;  // at most once a frame, and once for each time away

    // From now on only the caller tells when the game is paused and when it is back.
    std::function<void(bool paused)> RequestPauseHandler();

    std::int64_t SessionTime() const { return sessionTime; }
    std::int64_t OnlineTime() const { return oldSessionsOnlineTime + sessionTime; }  // all sessions, with their pauses
    std::int64_t AfterResumeTime() const { return afterResumeTime; }                 // since the last pause began
    std::int64_t LastSaveTime() const { return lastSaveTime; }                       // 0: none with a confirmed time
    std::int64_t TimeFromLastSave() const;
    void ResetSessionTime();
    std::int64_t TakeLeap();  // the seconds by which a date was ahead and all has run out too soon; told once

    void DescribeState(engine::Archive& archive);  // for the player's save
    void NotBefore(std::int64_t total);            // it was so late already, whatever became of the clock's own part

private:
    engine::Task<> AskAgain(float wait);
    void OnPause(bool paused);
    void Count(bool offline);
    void Advance(std::int64_t seconds, bool offline);
    void SetServerTime(std::int64_t time);
    void SetTotalTime(std::int64_t time);
    std::int64_t Ahead() const;
    void GoOnFromNow();
    SavedTime Remember();
    void GoOnFrom(const SavedTime& saved);

    TimeModuleParams params;
    bool valid = false;
    foundation::PLong totalTime;
    foundation::PLong leap;                   // see TakeLeap
    foundation::PLong actualTime;             // means nothing until a server was heard, in this run or before
    std::optional<std::int64_t> firstLaunch;  // when totalTime was 0, by that same time; none: never heard one
    std::int64_t sessionTime = 0, oldSessionsOnlineTime = 0, afterResumeTime = 0;
    std::int64_t lastSaveTime = 0, lastSaveTimeSinceSystemStartup = 0;
    std::int64_t startOfflineTime = -1;  // totalTime when a start last had a confirmed time; -1: never

    int timesAway = 0;
    double counted;    // the device's seconds since boot up to which time has been counted
    double timer = 0;  // the part of a second that is not yet a whole one
    engine::Subscription eachFrame, pauses;
    engine::TaskHandle asking;
};

}  // namespace framework
