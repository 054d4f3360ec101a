#pragma once

#include "engine/base/Event.h"
#include "framework/save/cloud/CloudSaveService.h"
#include "framework/save/interfaces/ISaveService.h"

namespace framework {

enum class SaveConnectionStatus { NotConnected = 1, InvalidAccount = 2, Connected = 3, Unknown = 4 };

// Knows whether the cloud can be used, and whether it belongs to the account whose progress is on this device.
class CloudConnection {
public:
    CloudConnection(CloudSaveService& cloud, engine::Event<>& onChanged) : cloud(cloud), onChanged(onChanged) {}

    SaveConnectionStatus Status() const { return status; }
    void SetStatus(SaveConnectionStatus next);  // also stored for the next start

    static bool WasRefused();    // true: the last run was without the cloud
    engine::Task<bool> Start();  // false: the device has the progress of another account
    engine::Task<> Check();      // for after a pause: notices if the player has signed out

private:
    bool CheckPlayerIdentifier();

    CloudSaveService& cloud;
    engine::Event<>& onChanged;
    SaveConnectionStatus status = SaveConnectionStatus::Unknown;
};

}  // namespace framework
