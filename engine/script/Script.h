#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"

namespace engine {

// What a stand-in for the outside answers, and what it was asked.
class Script {
public:
    Script();
    ~Script();

    // Before the ordinary answer; 0 times: from now on, after those that were given a number.
    void Next(std::string operation, Json answer, int times = 1);
    std::optional<Json> Take(std::string_view operation);  // asked by the stand-in

    void Note(std::string_view operation, const Json& details);  // into `calls`; details: an object

    std::vector<Json>
        calls;  // what was asked, in order: {"call": "links/share", "text": "..."}; the last 1,000 at least

private:
    struct Answers;

    std::map<std::string, Answers, std::less<>> answers;
};

}  // namespace engine
