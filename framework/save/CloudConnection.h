#pragma once

#include <optional>

#include "engine/base/Event.h"
#include "engine/core/TaskList.h"
#include "foundation/Block.h"
#include "framework/save/cloud/CloudSaveService.h"

namespace framework {
class SaveFeature;

enum class SaveConnectionStatus { NotConnected = 1, InvalidAccount = 2, Connected = 3, Unknown = 4 };

// With which castle the player continues: the device's, or another one that is in the cloud.
enum class CastleChoice {
    NoCloud,  // the player isn't signed in to a cloud, so he continues with the device's castle
    Unheard,  // the cloud must still be asked
    Looking,  // the cloud is being asked
    Failing,  // the cloud doesn't answer or hasn't taken a save; the game goes on, and asks again after half a minute
    Asking,   // the player is choosing one of two castles
    Settled,  // the player continues with the device's castle, which may replace what the cloud has
    Ending,   // another castle replaces the device's; then the game restarts or quits
};

// Connects the device's castle with the cloud: checks whether the cloud can be used, settles with which castle the
// player continues, and sends that castle's latest state to the cloud.
class CloudConnection {
public:
    CloudConnection(SaveFeature& save, SaveLine& line, CloudSaveService& cloud)
        : save(save), line(line), cloud(cloud) {}

    SaveConnectionStatus Status() const { return status; }
    void SetStatus(SaveConnectionStatus next);  // also stored for the next start
    static bool WasRefused();                   // true: when the last run ended, no cloud was connected
    engine::Task<bool> Start();                 // false: the device has the progress of another account
    // Signs the player in if necessary, and settles with which castle he continues.
    engine::Task<> Restore(foundation::Block<> onSuccess, foundation::FailBlock onFail);
    engine::Task<> Delete(foundation::Block<> onSuccess);

    CastleChoice Choice() const { return choice; }
    // True: the player continues with the device's castle; if the cloud fails, only until it answers.
    bool IsSettled() const;
    // Tells the analytics which castle the player has chosen, if he was asked.
    static void Report(SaveSelectionType selected);

    void OnLoaded();  // call it when the game has loaded the castle that `line` describes
    void Tick();      // call this once a frame, as soon as the player can be asked
    // Asks the cloud again, because the player may have continued on another device, or have signed out.
    engine::Task<> OnResumed();

    // Sends the latest state if Choice() is Settled. If the player has done nothing new, nothing is sent before
    // `nextSave`, unless `ignoresTimer` is set.
    void Send(const Save& latest, bool ignoresTimer);
    bool IsSafe() const { return cloud.Active() && isSafe; }
    // When the cloud gets a save even if the player has done nothing new, in seconds of TimeModule::TotalTime.
    double nextSave = 0;

    void End();   // call this when another castle replaces the device's
    void Fail();  // asks the cloud again after half a minute

private:
    bool CheckPlayerIdentifier();
    void LookAnew();  // asks the cloud again, unless the player is choosing a castle or the game is about to restart
    engine::Task<> Follow();
    engine::Task<> Settle();
    engine::Task<> Choose();
    engine::Task<> SendNext();
    bool IsInCloud() const;  // true: the cloud has all that the player has done and received

    SaveFeature& save;
    SaveLine& line;
    CloudSaveService& cloud;
    SaveConnectionStatus status = SaveConnectionStatus::Unknown;
    CastleChoice choice = CastleChoice::Unheard;
    bool isSafe = false;
    std::optional<Save> toCloud;
    engine::TaskList tasks;
    engine::TaskHandle following;
};

}  // namespace framework
