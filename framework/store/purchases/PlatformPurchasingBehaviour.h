#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "foundation/Block.h"

namespace framework {

// Receives the phone's own description of the products, which is sent to this object by name. It is destroyed after the
// answer.
class PlatformPurchasingBehaviour : public engine::Component {
public:
    foundation::Block<const std::string&> block;

    void OnProductsInfoLoaded(const std::string& info);
};

}  // namespace framework
