#pragma once

#include <string>

#include "remote/Command.h"

namespace remote {

inline constexpr Service time{.name = "time"};

// The time in Unix seconds, signed together with the request's random text.
struct ServerTime {
    void Describe(engine::Archive& archive) { archive("time", time)("out_key", key); }

    std::string time, key;
};

struct GetTime : Command<time, "api/gettime", ServerTime> {
    void Describe(Form& form) { form("rand_key", salt); }

    std::string salt;
};

}  // namespace remote
