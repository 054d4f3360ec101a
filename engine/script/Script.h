#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"

namespace engine {

// Answers that tests and scripts choose for the stand-in of an outside service, and a record of the calls that the
// stand-in received.
class Script {
public:
    Script();
    ~Script();

    // Sets the answer to the next `times` calls. With 0 times, it is the answer to all calls for which no other is
    // left.
    void Next(std::string operation, Json answer, int times = 1);
    std::optional<Json> Take(std::string_view operation);  // the answer to give now; empty: the ordinary one

    void Note(std::string_view operation, const Json& details);  // adds a call to `calls`; `details` must be an object

    // The received calls in order, such as {"call": "links/share", "text": "..."}; keeps at least the last 1,000.
    std::vector<Json> calls;

private:
    struct Answers;

    std::map<std::string, Answers, std::less<>> answers;
};

}  // namespace engine
