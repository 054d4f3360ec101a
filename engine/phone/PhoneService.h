#pragma once

#include <memory>
#include <utility>

#include "engine/base/Singles.h"

namespace engine {

// A service of the phone. Where no phone serves, its stand-in does: it answers by itself, or as PhoneScript() says.
template <class Service>
class PhoneService {
public:
    virtual ~PhoneService() = default;

    static Service& Get() {
        std::unique_ptr<Service>& service = Singles::Now().Of<Holder>().service;
        if (!service)
            service = StandIn();
        return *service;
    }
    static void Use(std::unique_ptr<Service> own) {  // a phone build puts its own in place of the stand-in
        Singles::Now().Of<Holder>().service = std::move(own);
    }

private:
    struct Holder {
        std::unique_ptr<Service> service;
    };

    static std::unique_ptr<Service> StandIn();  // stands in the service's own .cpp
};

}  // namespace engine
