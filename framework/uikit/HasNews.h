#pragma once

namespace framework {

// A screen's class that has something to tell before it is opened.
class HasNews {
public:
    virtual ~HasNews() = default;
    virtual int News() const = 0;  // asked of the sleeping template, which shows nothing
};

}  // namespace framework
