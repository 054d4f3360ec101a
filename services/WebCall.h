#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/web/WebRequest.h"

namespace services {

struct WebCall {
    std::string service;  // such as "clans"
    std::string path;     // the command, such as "clan/create"
    std::string base;     // the address by which the service was reached; links in answers begin with it
    std::vector<engine::WebField> fields;
    std::string caller;  // the caller's network, see Callers::HomeOf; empty: the caller is in this process

    std::string operator[](std::string_view field) const;  // empty if the field wasn't sent
};

// Splits "a=1&b=%20" into fields, but reads at most `most` of them. Broken escapes stay as they are.
std::vector<engine::WebField> ReadForm(std::string_view form, std::size_t most = 10'000);

// root: such as "http://HOST:PORT/". address: such as "clans/clan/create?a=1".
WebCall ReadAddress(std::string_view root, std::string_view address);

}  // namespace services
