#pragma once

namespace framework {

// Who knows of purchases besides the phone's store, such as a shop of the makers. Features find them all in the options
// with which they start, and ask those that they know.
class IPurchaseDataProvider {
public:
    virtual ~IPurchaseDataProvider() = default;
};

}  // namespace framework
