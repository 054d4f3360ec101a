#pragma once

namespace framework {

// Something that opened and can be closed by the back key. A component, so that it is forgotten when it ends.
class IBackPressListener {
public:
    virtual ~IBackPressListener() = default;
    virtual bool OnBackPress() = 0;  // true: it was meant for this one
};

}  // namespace framework
