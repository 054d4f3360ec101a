#pragma once

#include <string>

#include "remote/Command.h"

namespace remote {

inline constexpr Service time{.name = "time"};

// The service's time in Unix seconds. It is signed together with the random text of the request.
struct ServerTime {
    void Describe(engine::Archive& archive) { archive("time", time)("out_key", key); }

    std::string time, key;
};

struct GetTime : Command<time, "api/gettime", ServerTime> {
    void Describe(Form& form) { form("rand_key", salt); }

    std::string salt;
};

}  // namespace remote
