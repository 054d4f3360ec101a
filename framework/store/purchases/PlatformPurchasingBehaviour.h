#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "foundation/Block.h"

namespace framework {

// Waits for what the phone itself tells of the products, by name. It ends with the answer.
class PlatformPurchasingBehaviour : public engine::Component {
public:
    foundation::Block<const std::string&> block;

    void OnProductsInfoLoaded(const std::string& info);
};

}  // namespace framework
