#pragma once

#include <string>
#include <typeinfo>

#include "engine/base/Archive.h"
#include "engine/base/Singles.h"
#include "engine/objects/Component.h"

namespace game {

namespace detail {

// What all single components share, whatever their class.
class MonoSingletonBase : public engine::Component {
protected:
    static void LogMissing(const std::type_info& type);
    void RefuseSecond(const std::type_info& type);  // its whole object goes
    void OutliveScenes();
};

}  // namespace detail

// A component of which there is one at a time. Whoever overrides OnCreate or Describe calls these first.
template <class T>
class MonoSingleton : public detail::MonoSingletonBase {
public:
    // Empty, and an error in the log, when there is none.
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
