#pragma once

#include <functional>
#include <string>

#include "engine/data/JsonView.h"

namespace services {

// {"castles": "Castles"} and {"7": {"nick": "Falk"}} as a list of rows: the name becomes the member `first`, a plain
// value `second`. What is taken leaves the tree.
void TakeRows(engine::Json& older, const char* member, const std::string& first, const std::string& second,
              const std::function<void(engine::JsonView rows)>& take);

}  // namespace services
