#pragma once

#include <memory>
#include <utility>

#include "engine/base/Singles.h"

namespace engine {

// A service of the phone. On other devices, a stand-in answers, which PhoneScript() can control.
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
    // The phone's version of the game calls this to replace the stand-in.
    static void Use(std::unique_ptr<Service> own) { Singles::Now().Of<Holder>().service = std::move(own); }

private:
    struct Holder {
        std::unique_ptr<Service> service;
    };

    static std::unique_ptr<Service> StandIn();
};

}  // namespace engine
