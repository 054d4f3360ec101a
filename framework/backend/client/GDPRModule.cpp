#include "framework/backend/client/GDPRModule.h"

#include "framework/backend/client/State.h"
#include "framework/backend/network/Servers.h"
#include "remote/Backend.h"

namespace framework::zelk {

void GDPRModule::ProcessPrivacyPolicySignUp(const std::string& playerId, const std::string& countryCode,
                                            foundation::Block<GDPRStatus> onSuccess,
                                            foundation::FailBlock onFail) const {
    Servers::Get().Ask(
        remote::RequestPrivacyPolicyAgreement{
            .country = countryCode, .playerId = playerId, .deviceId = client.DeviceId},
        [onSuccess, onFail](const remote::Agreement& agreement) {
            const auto status = static_cast<GDPRStatus>(agreement.status);
            if (status == GDPRStatus::Success || status == GDPRStatus::Duplicate)
                onSuccess(status);
            else
                onFail(-1, "The backend has not stored the player's consent");
        },
        onFail);
}

}  // namespace framework::zelk
