#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "foundation/Block.h"

namespace framework {

// For phones that send their own description of the products to an object. Nothing creates it yet.
class PlatformPurchasingBehaviour : public engine::Component {
public:
    foundation::Block<const std::string&> block;

    void OnProductsInfoLoaded(const std::string& info);
};

}  // namespace framework
