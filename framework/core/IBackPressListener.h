#pragma once

namespace framework {

class IBackPressListener {
public:
    virtual ~IBackPressListener() = default;
    virtual bool OnBackPress() = 0;  // true: it handled the key, and no other listener is called
};

}  // namespace framework
