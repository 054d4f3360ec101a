#pragma once

namespace framework {

class HasNews {
public:
    virtual ~HasNews() = default;
    virtual int News() const = 0;  // called on the template, without opening the screen
};

}  // namespace framework
