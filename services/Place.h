#pragma once

#include <string>

#include "services/LocalService.h"

namespace services {

// Tells every game that it is in the country that the operator has set.
class Place : public LocalService {
public:
    Place();
    void Describe(engine::Archive& archive) override;
    engine::WebAnswer Handle(const WebCall& call) override;

    std::string country = "US";
};

}  // namespace services
