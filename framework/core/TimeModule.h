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
    Invalidated = 1,  // the game was away for too long, so the server is asked again
    Validated = 2,
    ServerNotAvailable = 3,
    ServerAnswerNotCorrect = 4,
    ValidatedOffline = 5,  // no server has confirmed the time, but the game may run without that
};

class ChronometerTick {
public:
    std::int64_t DeltaSeconds = 0;
    std::int64_t ActualTime = 0, TotalTime = 0;
    bool OfflineTick = false;  // true: the time passed while the game was away, or a server has corrected the clock
};

// A clock that the player can't change: a server gives the time, and the device's seconds since boot continue it. Until
// a server has answered for the first time, the device's calendar is used. All times are in whole seconds.
class TimeModule {
public:
    static TimeModule& Instance();

    static std::int64_t ActualTime();   // Unix time
    static std::int64_t ServiceTime();  // Unix time by the services' clock, which is serverTimeDelay behind ActualTime
    static std::int64_t TotalTime();    // seconds since the first launch, including those while the game was closed
    // True: a server has confirmed the time since the start, or since the last long pause.
    static bool IsValid() { return Instance().valid; }

    TimeModule();

    void Init(const TimeModuleParams& settings) { params = settings; }
    bool IsOffline() const { return params.workWithoutInternet; }

    // Asks the server for the time. Until it is confirmed, the clock keeps asking by itself.
    engine::Task<ChronometerEventType> Validate();
    // Called when the game starts. If the time was last confirmed too long ago, the player can't go on until a server
    // answers.
    engine::Task<> CheckOffline();

    engine::Event<ChronometerEventType> ChronometerUpdated;
    engine::Event<const ChronometerTick&> Ticked;

    // Returns a function that the caller must call whenever the game is paused or comes back. From then on, the clock
    // doesn't notice that by itself.
    std::function<void(bool paused)> RequestPauseHandler();

    std::int64_t SessionTime() const { return sessionTime; }
    // The seconds of all sessions together, including pauses.
    std::int64_t OnlineTime() const { return oldSessionsOnlineTime + sessionTime; }
    // Seconds since the last pause began, so it includes that pause.
    std::int64_t AfterResumeTime() const { return afterResumeTime; }
    // ActualTime at the last save with a confirmed time; 0: not known.
    std::int64_t LastSaveTime() const { return lastSaveTime; }
    std::int64_t TimeFromLastSave() const;
    void ResetSessionTime();
    // Returns by how many seconds the clock was found to be ahead of the server since the last call. Whatever ended in
    // that time may have ended too early by that much.
    std::int64_t TakeClockError();

    void DescribeState(engine::Archive& archive);
    void RaiseTotalTime(std::int64_t total);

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
    foundation::PLong clockError;
    foundation::PLong actualTime;  // valid once a server has answered, in this run or an earlier one
    // actualTime minus totalTime; empty until a server has answered.
    std::optional<std::int64_t> firstLaunch;
    std::int64_t sessionTime = 0, oldSessionsOnlineTime = 0, afterResumeTime = 0;
    std::int64_t lastSaveTime = 0, lastSaveTimeSinceSystemStartup = 0;
    std::int64_t startOfflineTime = -1;  // totalTime at the last start with a confirmed time; -1: there was none

    int timesAway = 0;
    double counted;    // the time up to which the clock has counted, in the device's seconds since boot
    double timer = 0;  // seconds that have passed but aren't counted yet, less than one
    engine::Subscription eachFrame, pauses;
    engine::TaskHandle asking;
};

}  // namespace framework
