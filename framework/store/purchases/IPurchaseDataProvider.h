#pragma once

namespace framework {

// The base for sources of purchases other than the phone's store, such as a shop of the developers. A game can pass its
// sources in AppInitializationOptions, but no feature uses them yet.
class IPurchaseDataProvider {
public:
    virtual ~IPurchaseDataProvider() = default;
};

}  // namespace framework
