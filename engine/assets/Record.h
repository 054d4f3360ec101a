#pragma once

#include <string>

namespace engine {

class Archive;

// Data that is loaded once, shared, and never changed: {"type": "InfoUnit", ...}. Records are compared by their
// address. Register their classes with AddAs<Record, InfoUnit>().
class Record {
public:
    using Family = Record;

    virtual ~Record() = default;
    virtual void Describe(Archive& archive) = 0;

    std::string name;  // name of its file, without the extension
};

}  // namespace engine
