#pragma once

namespace framework {

// A source of purchases other than the phone's store, such as a shop of the makers. Features get all sources in their
// start options, and use those that they know.
class IPurchaseDataProvider {
public:
    virtual ~IPurchaseDataProvider() = default;
};

}  // namespace framework
