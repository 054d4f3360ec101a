#pragma once

#include <string>

#include "engine/core/Answer.h"
#include "engine/phone/PhoneService.h"

namespace engine {

enum class UpdateState { None, Available, Failed };

class Updates : public PhoneService<Updates> {
public:
    virtual void Check(Done<UpdateState> done) = 0;
    virtual bool CanStart() const = 0;
    // `done` gets an empty text, or the reason why the update can't start.
    virtual void Start(Done<std::string> done) = 0;
};

}  // namespace engine
