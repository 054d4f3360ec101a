#pragma once

#include <string>
#include <typeinfo>

#include "engine/base/Archive.h"
#include "engine/base/Singles.h"
#include "engine/objects/Component.h"

namespace game {

namespace detail {

class MonoSingletonBase : public engine::Component {
protected:
    static void LogMissing(const std::type_info& type);
    void RefuseSecond(const std::type_info& type);  // destroys the second component together with its object
    void OutliveScenes();
};

}  // namespace detail

// A component that can only exist once at a time. If a subclass overrides OnCreate or Describe, it must call
// MonoSingleton's own first.
template <class T>
class MonoSingleton : public detail::MonoSingletonBase {
public:
    // Returns null and logs an error if there is no such component.
    static engine::Ref<T> Get() {
        if (IsNull())
            LogMissing(typeid(T));
        return Instance();
    }
    static bool IsNull() { return !Instance(); }

    void Describe(engine::Archive& archive) override { archive("isDontDestroyOnLoad", isDontDestroyOnLoad); }

    void OnCreate() override {
        if (!IsNull()) {
            RefuseSecond(typeid(T));
            return;
        }
        if (isDontDestroyOnLoad)
            OutliveScenes();
        Instance() = static_cast<T*>(this);
    }

private:
    struct Holder {
        engine::Ref<T> instance;
    };
    static engine::Ref<T>& Instance() { return engine::Singles::Now().Of<Holder>().instance; }

    bool isDontDestroyOnLoad = false;
};

}  // namespace game
