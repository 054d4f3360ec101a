#pragma once

#include <string>

#include "engine/core/Answer.h"
#include "engine/phone/PhoneService.h"

namespace engine {

class CrashReporter : public PhoneService<CrashReporter> {
public:
    // `done` gets true if the phone has the system services that the reporter needs; the game continues in either case.
    virtual void Check(Done<bool> done) = 0;
    virtual void Record(std::string text, std::string stack) = 0;
    virtual void SetUser(std::string id) = 0;
};

}  // namespace engine
