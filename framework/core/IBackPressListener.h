#pragma once

namespace framework {

// Something that the back key can close. It must be a component, so that it is removed automatically when it is
// destroyed.
class IBackPressListener {
public:
    virtual ~IBackPressListener() = default;
    virtual bool OnBackPress() = 0;  // true: it handled the key, and no other listener is called
};

}  // namespace framework
