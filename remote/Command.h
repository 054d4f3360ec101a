#pragma once

#include <algorithm>
#include <cstddef>
#include <string>

#include "engine/base/Archive.h"
#include "engine/web/WebRequest.h"
#include "remote/Form.h"
#include "remote/Service.h"

namespace remote {

template <std::size_t size>
struct Text {
    constexpr Text(const char (&text)[size]) { std::copy_n(text, size, letters); }
    char letters[size];
};

// A question of the game to a service, and the record that answers it. Both ends use the same: its members are what is
// said, and its Describe(Form&) names the fields. Examples stand in Backend.h.
template <const Service& to, Text at, class A>
struct Command {
    using Answer = A;
    static constexpr const Service& service = to;
    static constexpr const char* path = at.letters;
    static constexpr int seconds = 10;  // until an answer is too late; a command may declare its own
};

// An answer that only says whether it was done.
template <Text name>
struct Flag {
    void Describe(engine::Archive& archive) { archive(name.letters, done); }

    bool done = false;
};

struct Nothing {
    void Describe(engine::Archive&) {}
};

// An answer without the envelope that all others have: the whole body is one file.
struct Bytes {
    void Describe(engine::Archive& archive) { archive.Any(bytes); }

    std::string bytes;
};

}  // namespace remote
