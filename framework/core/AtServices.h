#pragma once

#include <map>
#include <string>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/web/Web.h"

namespace framework {

// What only the services know at which it was done. Who plays alone on weekdays and with friends on Sundays goes on at
// both where he was. What is his wherever he plays, a State takes over in GoOnFrom.
template <class State>
void DescribeAtServices(engine::Archive& archive, State& own, std::map<std::string, State>& elsewhere,
                        const char* servicesKey = "srvcs", const char* elsewhereKey = "elswhr") {
    const std::string& here = engine::Web::Get().mark;
    std::string services = here;  // older saves don't tell
    own.Describe(archive);
    archive(servicesKey, services)(elsewhereKey, elsewhere);
    if (services == here)
        return;
    State ofHere = std::exchange(elsewhere[here], {});
    elsewhere.erase(here);
    if constexpr (requires { ofHere.GoOnFrom(own); })
        ofHere.GoOnFrom(own);
    elsewhere[services] = std::exchange(own, std::move(ofHere));
}

}  // namespace framework
