#pragma once

namespace framework {

// Implemented by a screen that can have news before it is opened.
class HasNews {
public:
    virtual ~HasNews() = default;
    virtual int News() const = 0;  // called on the template, without opening the screen
};

}  // namespace framework
