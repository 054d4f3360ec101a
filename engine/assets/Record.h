#pragma once

#include <string>

namespace engine {

class Archive;

// Data that is loaded once, shared, and never changed: {"type": "InfoUnit", ...}. Register the classes
// of records with AddAs<Record, InfoUnit>().
class Record {
public:
    using Family = Record;

    virtual ~Record() = default;
    virtual void Describe(Archive& archive) = 0;

    std::string name;  // the file's name without its extension
};

}  // namespace engine
