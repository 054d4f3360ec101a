#pragma once

#include <memory>
#include <typeinfo>

#include "engine/assets/Record.h"
#include "engine/base/Singles.h"

namespace game {

std::shared_ptr<const engine::Record> LoadSingleRecord(const std::type_info& type);

// A record of which there is one: MainGameData::Get() is content/records/MainGameData.json.
template <class T>
class SingletonScriptableObject : public engine::Record {
public:
    static const T& Get() {  // loaded at first use; throws when it is missing or broken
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
