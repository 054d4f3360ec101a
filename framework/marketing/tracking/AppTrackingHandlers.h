/*
 * Turns the phone's answers into calls of the blocks given at construction. The base class holds
 * the failure block, and each derived class adds the block for one kind of success. A handler
 * keeps no record of having answered, so whoever owns it decides how long it is in use.
 */
#pragma once

#include <string>

#include "foundation/Block.h"
#include "framework/marketing/tracking/AppTrackingStatus.h"

namespace framework {

class AppTrackingAndroidHandler {
public:
    explicit AppTrackingAndroidHandler(foundation::FailBlock onFail) : onFail(std::move(onFail)) {}
    virtual ~AppTrackingAndroidHandler() = default;

    // The phone gives only a text, so the code is always -1.
    void ProcessError(const std::string& error) { onFail(-1, error); }
    // ProcessId and ProcessStatus throw unless a derived class overrides them.
    virtual void ProcessId(const std::string& id);
    virtual void ProcessStatus(bool authorized);

private:
    const foundation::FailBlock onFail;
};

class AppTrackingRequestIdHandler : public AppTrackingAndroidHandler {
public:
    AppTrackingRequestIdHandler(foundation::Block<std::string> onIdReceived, foundation::FailBlock onFail)
        : AppTrackingAndroidHandler(std::move(onFail)), onIdReceived(std::move(onIdReceived)) {}

    void ProcessId(const std::string& id) override { onIdReceived(id); }

private:
    const foundation::Block<std::string> onIdReceived;
};

class AppTrackingRequestStatusHandler : public AppTrackingAndroidHandler {
public:
    AppTrackingRequestStatusHandler(foundation::Block<AppTrackingStatus> onStatusReceived, foundation::FailBlock onFail)
        : AppTrackingAndroidHandler(std::move(onFail)), onStatusReceived(std::move(onStatusReceived)) {}

    void ProcessStatus(bool authorized) override {
        // A "no" becomes Restricted and not Denied; AppTrackingFeature ends its request at
        // Restricted and shows no alert that leads to the settings.
        onStatusReceived(authorized ? AppTrackingStatus::Authorized : AppTrackingStatus::Restricted);
    }

private:
    const foundation::Block<AppTrackingStatus> onStatusReceived;
};

}  // namespace framework
