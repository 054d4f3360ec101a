#pragma once

#include <string>

#include "services/LocalService.h"

namespace services {

// Tells from which country a request comes.
class Place : public LocalService {
public:
    Place();
    void Describe(engine::Archive& archive) override;
    engine::WebAnswer Handle(const WebCall& call) override;

    std::string country = "US";
};

}  // namespace services
