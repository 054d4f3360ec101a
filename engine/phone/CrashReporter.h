#pragma once

#include <string>

#include "engine/core/Answer.h"
#include "engine/phone/PhoneService.h"

namespace engine {

class CrashReporter : public PhoneService<CrashReporter> {
public:
    virtual void Check(Done<bool> done) = 0;  // are the services it needs there? The game goes on either way
    virtual void Record(std::string text, std::string stack) = 0;
    virtual void SetUser(std::string id) = 0;
};

}  // namespace engine
