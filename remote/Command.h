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

// A request of the game to a service, and the type of its answer. Both ends use the same class: its members are sent,
// and its Describe(Form&) names the fields. See Backend.h for examples.
template <const Service& to, Text at, class A>
struct Command {
    using Answer = A;
    static constexpr const Service& service = to;
    static constexpr const char* path = at.letters;
    static constexpr int seconds = 10;  // the time limit for an answer; a command may declare its own
};

template <Text name>
struct Flag {
    void Describe(engine::Archive& archive) { archive(name.letters, done); }

    bool done = false;
};

struct Nothing {
    void Describe(engine::Archive&) {}
};

// An answer without the envelope that all others have: its whole body is one file.
struct Bytes {
    void Describe(engine::Archive& archive) { archive.Any(bytes); }

    std::string bytes;
};

}  // namespace remote
