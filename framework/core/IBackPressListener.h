#pragma once

namespace framework {

// Something that the back key can close.
class IBackPressListener {
public:
    virtual ~IBackPressListener() = default;
    virtual bool OnBackPress() = 0;  // true: it handled the key, and no other listener is called
};

}  // namespace framework
