#pragma once

#include <memory>
#include <typeinfo>

#include "engine/assets/Record.h"
#include "engine/base/Singles.h"

namespace game {

std::shared_ptr<const engine::Record> LoadSingleRecord(const std::type_info& type);

// A record that exists only once: MainGameData::Get() is content/records/MainGameData.json.
template <class T>
class SingletonScriptableObject : public engine::Record {
public:
    static const T& Get() {  // loads the record at its first use; throws if it is missing or broken
        std::shared_ptr<const engine::Record>& record = engine::Singles::Now().Of<Holder>().record;
        if (!record)
            record = LoadSingleRecord(typeid(T));
        return static_cast<const T&>(*record);
    }

private:
    struct Holder {
        std::shared_ptr<const engine::Record> record;
    };
};

}  // namespace game
