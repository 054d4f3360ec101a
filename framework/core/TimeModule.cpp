#include "framework/core/TimeModule.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/base/Singles.h"
#include "engine/core/Answer.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/phone/Device.h"
#include "engine/run/AppState.h"
#include "foundation/Logger.h"
#include "framework/core/ICoreAlerts.h"
#include "framework/core/QNGC.h"
#include "framework/core/ServerAnswer.h"

namespace framework {

using engine::Clock;
using foundation::PLong;

constexpr float untilNextTry = 30;  // seconds between two attempts while the time isn't confirmed

class SavedTime {
public:
    void Describe(engine::Archive& archive) {
        archive("ldsnsnntn", oldSessions)("ssntm", session)("ltsvtm", lastSave)("ltsvtmsss", lastSaveSinceBoot);
        archive("tt", total)("stofft", startOffline)("frstlnch", firstLaunch)("dvc", device)("leap", clockError);
    }

    PLong oldSessions, session, lastSaveSinceBoot, total, clockError;
    std::string lastSave = "NULL";  // "NULL": the time wasn't confirmed, or there was no network
    std::optional<std::int64_t> startOffline;
    std::optional<PLong> firstLaunch;
    std::string device;  // the device whose seconds since boot were saved; older saves have none
};

TimeModule& TimeModule::Instance() { return engine::Singles::Now().Of<TimeModule>(); }

TimeModule::TimeModule()
    : counted(Clock::Get().SinceBoot()),
      eachFrame(engine::App::Get().Every(
          engine::Phase::Input, [this] { Count(false); }, engine::Rank::Engine)),
      pauses(engine::AppState::Get().onPause.Subscribe([this](bool paused) { OnPause(paused); })) {}

std::int64_t TimeModule::ActualTime() {
    const TimeModule& clock = Instance();
    return clock.firstLaunch ? static_cast<std::int64_t>(clock.actualTime)
                             : static_cast<std::int64_t>(Clock::Get().Utc());
}

std::int64_t TimeModule::ServiceTime() { return ActualTime() - Instance().params.serverTimeDelay; }

std::int64_t TimeModule::TotalTime() { return static_cast<std::int64_t>(Instance().totalTime); }

engine::Task<ChronometerEventType> TimeModule::Validate() {
    valid = false;
    ServerAnswer answer;
    int before = 0;
    do {  // asks again if the game was paused meanwhile, because the answer is too old then
        before = timesAway;
        answer =
            co_await engine::Answer<ServerAnswer>([this](auto done) { ServerAnswer::Ask(params, std::move(done)); });
    } while (timesAway != before);
    ChronometerEventType event = ChronometerEventType::Validated;
    if (answer.end == ServerAnswer::End::Told)
        SetServerTime(answer.time + params.serverTimeDelay);
    else if (params.workWithoutInternet)
        event = ChronometerEventType::ValidatedOffline;
    else
        event = answer.end == ServerAnswer::End::NotAvailable ? ChronometerEventType::ServerNotAvailable
                                                              : ChronometerEventType::ServerAnswerNotCorrect;
    if (!valid && !asking.Running())
        asking = engine::App::Get().Start(AskAgain(untilNextTry));
    ChronometerUpdated.Raise(event);
    co_return event;
}

void TimeModule::SetServerTime(std::int64_t time) {
    valid = true;
    if (actualTime != time) {  // if the clock was right, it keeps its fraction of a second
        actualTime = time;
        timer = 0;
    }
    GoOnFromNow();
    Advance(0, true);
}

// Returns by how many seconds totalTime is ahead of the server, for example because an earlier answer was ahead.
std::int64_t TimeModule::Ahead() const {
    constexpr std::int64_t roundings = 1;
    const std::int64_t ahead = firstLaunch ? *firstLaunch + TotalTime() - static_cast<std::int64_t>(actualTime) : 0;
    return ahead > roundings ? ahead : 0;
}

// Accepts the server's time without setting totalTime back. Waiting until the server has caught up would stop
// everything that is measured by totalTime.
void TimeModule::GoOnFromNow() {
    const std::int64_t ahead = Ahead();
    clockError += ahead;
    if (!firstLaunch || ahead > 0)
        firstLaunch = static_cast<std::int64_t>(actualTime) - TotalTime();
}

std::int64_t TimeModule::TakeClockError() { return static_cast<std::int64_t>(std::exchange(clockError, PLong())); }

engine::Task<> TimeModule::CheckOffline() {
    while (!valid && startOfflineTime != -1 && params.maxOfflineTime != 0 &&
           TotalTime() - startOfflineTime >= params.maxOfflineTime) {
        foundation::Logger::Exception("ErrorAlert. TimeModule. Offline time exceeded.");
        co_await QNGC::Feature<ICoreAlerts>()->AskToTryAgain(0);
        co_await Validate();
    }
    if (valid)
        startOfflineTime = TotalTime();
}

std::function<void(bool)> TimeModule::RequestPauseHandler() {
    pauses.End();
    return [this](bool paused) { OnPause(paused); };
}

void TimeModule::OnPause(bool paused) {
    if (paused) {
        Count(false);
        return;
    }
    ++timesAway;
    const double away = Clock::Get().SinceBoot() - counted;
    const bool tooLong = away < 0 || away >= static_cast<double>(params.maxOfflinePauseTime);
    if (tooLong) {
        valid = false;
        ChronometerUpdated.Raise(ChronometerEventType::Invalidated);
    }
    afterResumeTime = 0;
    Count(true);
    if (tooLong) {
        asking.Stop();
        asking = engine::App::Get().Start(AskAgain(0));
    }
}

engine::Task<> TimeModule::AskAgain(float wait) {
    for (; !valid; wait = untilNextTry) {
        co_await engine::RealSeconds(wait);
        co_await Validate();
    }
}

void TimeModule::Count(bool offline) {
    const double now = Clock::Get().SinceBoot();
    timer += std::max(0.0, now - counted);
    counted = now;
    constexpr double hair = 1e-6;  // adding up the frames' times can miss a whole second by this much
    const double whole = std::floor(timer + hair);
    if (whole < 1)
        return;
    timer -= whole;
    Advance(static_cast<std::int64_t>(whole), offline);
}

void TimeModule::Advance(std::int64_t seconds, bool offline) {
    const std::int64_t before = TotalTime();
    sessionTime += seconds;
    afterResumeTime += seconds;
    actualTime += seconds;
    SetTotalTime(before + seconds);
    if (const std::int64_t passed = TotalTime() - before; passed > 0)
        Ticked.Raise({passed, ActualTime(), TotalTime(), offline});
}

// If a server has told the time, TotalTime follows it, but never goes back.
void TimeModule::SetTotalTime(std::int64_t time) {
    totalTime = firstLaunch ? std::max(TotalTime(), ActualTime() - *firstLaunch) : time;
}

std::int64_t TimeModule::TimeFromLastSave() const {
    if (const std::int64_t now = actualTime; valid && lastSaveTime != 0 && now >= lastSaveTime)
        return now - lastSaveTime;
    if (lastSaveTimeSinceSystemStartup == 0)
        return 0;
    const auto sinceBoot = static_cast<std::int64_t>(Clock::Get().SinceBoot());
    const std::int64_t passed = sinceBoot - lastSaveTimeSinceSystemStartup;
    return passed >= 0 ? passed : sinceBoot;  // after a restart of the device, only the seconds since then are known
}

void TimeModule::ResetSessionTime() {
    oldSessionsOnlineTime = OnlineTime();
    sessionTime = 0;
}

void TimeModule::DescribeState(engine::Archive& archive) {
    SavedTime saved;
    if (!archive.Reading())
        saved = Remember();
    saved.Describe(archive);
    if (archive.Reading())
        GoOnFrom(saved);
}

// Moves TotalTime forward if the save lacks the clock's own part. Otherwise it would begin at 0 again, and everything
// that is running would end far too late.
void TimeModule::RaiseTotalTime(std::int64_t total) {
    if (TotalTime() >= total)
        return;
    totalTime = total;
    if (firstLaunch)
        firstLaunch = ActualTime() - total;
}

SavedTime TimeModule::Remember() {
    const bool confirmed = valid && engine::Device::Get().HasNetwork();
    if (valid)
        lastSaveTime = static_cast<std::int64_t>(actualTime);
    lastSaveTimeSinceSystemStartup = static_cast<std::int64_t>(Clock::Get().SinceBoot());
    SavedTime saved{oldSessionsOnlineTime, sessionTime, lastSaveTimeSinceSystemStartup, totalTime};
    if (confirmed)
        saved.lastSave = PLong(lastSaveTime).ToString();
    if (firstLaunch)
        saved.firstLaunch = *firstLaunch;
    saved.startOffline = startOfflineTime;
    saved.clockError = clockError;
    saved.device = engine::Device::Get().Data().id;
    return saved;
}

void TimeModule::GoOnFrom(const SavedTime& saved) {  // a PLong that somebody has edited is read as 0
    oldSessionsOnlineTime = static_cast<std::int64_t>(saved.oldSessions);
    sessionTime = static_cast<std::int64_t>(saved.session);
    PLong lastSave;
    PLong::TryParse(saved.lastSave, lastSave);
    lastSaveTime = static_cast<std::int64_t>(lastSave);
    const bool isOfThisDevice = saved.device.empty() || saved.device == engine::Device::Get().Data().id;
    lastSaveTimeSinceSystemStartup = isOfThisDevice ? static_cast<std::int64_t>(saved.lastSaveSinceBoot) : 0;
    totalTime = saved.total;
    firstLaunch.reset();
    if (const auto launch = static_cast<std::int64_t>(saved.firstLaunch.value_or(PLong())); launch != 0)
        firstLaunch = launch;
    clockError = saved.clockError;
    // Adds the time since the last save, unless SetTotalTime below calculates the total from the server's time.
    if (!valid || !firstLaunch || Ahead() > 0)
        totalTime += std::max<std::int64_t>(0, TimeFromLastSave());
    if (valid)
        GoOnFromNow();
    else if (firstLaunch)
        actualTime = *firstLaunch + TotalTime();
    SetTotalTime(TotalTime());
    startOfflineTime = saved.startOffline.value_or(TotalTime());
    if (startOfflineTime != -1)  // a start in the future would allow more time without a server
        startOfflineTime = std::clamp<std::int64_t>(startOfflineTime, 0, TotalTime());
}

}  // namespace framework
