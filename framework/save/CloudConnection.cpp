#include "framework/save/CloudConnection.h"

#include <utility>

#include "engine/data/Preferences.h"
#include "foundation/Logger.h"

namespace framework {

using engine::Preferences;

namespace {
constexpr const char* cloudSaveServiceStatusKey = "sch";
}

void CloudConnection::SetStatus(SaveConnectionStatus next) {
    if (std::exchange(status, next) == next)
        return;
    Preferences::Get().Set(cloudSaveServiceStatusKey, static_cast<int>(next));
    Preferences::Get().Flush();
    onChanged.Raise();
}

bool CloudConnection::WasRefused() {
    return Preferences::Get().GetInt(cloudSaveServiceStatusKey, static_cast<int>(SaveConnectionStatus::Unknown)) ==
           static_cast<int>(SaveConnectionStatus::NotConnected);
}

engine::Task<bool> CloudConnection::Start() {
    if (!co_await cloud.Provider().Initialize()) {
        foundation::Logger::Log("SaveFeature", "SaveCloudHelper Init failed");
        SetStatus(SaveConnectionStatus::NotConnected);
        co_return true;
    }
    foundation::Logger::Log("SaveFeature", "SaveCloudHelper Init success");
    co_return CheckPlayerIdentifier();
}

bool CloudConnection::CheckPlayerIdentifier() {
    const CloudSaveProvider& provider = cloud.Provider();
    const std::string known = CloudSaveService::GetSavedPlayerId(), now = provider.PlayerId();
    const bool checks = provider.RequiresPlayerIdCheck();
    const bool isOther = checks && !known.empty() && !now.empty() && known != now;
    const bool isConnected = checks ? !now.empty() : provider.Connected();
    SetStatus(isOther       ? SaveConnectionStatus::InvalidAccount
              : isConnected ? SaveConnectionStatus::Connected
                            : SaveConnectionStatus::NotConnected);
    return !isOther;
}

engine::Task<> CloudConnection::Check() {
    if (!cloud.Active() && status != SaveConnectionStatus::Connected)
        co_return;
    co_await cloud.Provider().CheckConnection();
    if (!cloud.Provider().Connected())
        SetStatus(SaveConnectionStatus::NotConnected);
}

}  // namespace framework
