/*
 * Makes objects from class names and finds the name of an object's class. The templates turn a C++
 * type into an Info that can create it, and AddInfo files this under the typeid of Base. Make and
 * NameOf search with the typeid of their own Base, so a class is found only through the Base it
 * was added with, not through another of its base classes.
 */
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeindex>
#include <utility>
#include <vector>

namespace engine {

class Component;

// The table of all classes that data can name. All runs in a process share it. Each family of classes (components,
// records, states, conditions) has its own Base.
class Classes {
public:
    struct Info {
        std::string name;
        std::type_index type;
        void* (*make)();  // returns a Base*
        unsigned hooks = 0;
    };

    static Classes& Get();

    template <class T, class Base = Component>
    Classes& Add(std::string_view name) {
        AddInfo(typeid(Base), InfoOf<T, Base>(name));
        return *this;
    }

    // Adds each class to the Component family; the empty name makes InfoOf use OwnName.
    template <class... Components>
    Classes& Add() {
        (Add<Components>({}), ...);
        return *this;
    }

    template <class T, class Base = Component>
    static Info InfoOf(std::string_view name = {}) {
        // The new object is cast to Base* before it becomes void*, because Make casts the void*
        // back to Base*. With multiple inheritance, the Base part can lie at another address than
        // the T.
        Info info{name.empty() ? OwnName(typeid(T)) : std::string(name), typeid(T),
                  [] { return static_cast<void*>(static_cast<Base*>(new T)); }, 0};
        // A Base without HooksOf is allowed and leaves hooks at 0.
        if constexpr (requires { Base::template HooksOf<T>(); })
            info.hooks = Base::template HooksOf<T>();
        return info;
    }

    template <class Base>
    std::unique_ptr<Base> Make(std::string_view name) const {
        // An unknown name gives a null pointer, so callers must check the result.
        const Info* info = Find(typeid(Base), name);
        return std::unique_ptr<Base>(info ? static_cast<Base*>(info->make()) : nullptr);
    }

    template <class Base>
    std::string_view NameOf(const Base& object) const {
        // If Base has virtual functions, typeid gives the class of the whole object, not Base.
        const Info* info = Find(typeid(Base), std::type_index(typeid(object)));
        return info ? std::string_view(info->name) : std::string_view();
    }

    const Info* Find(std::type_index base, std::string_view name) const;
    const Info* Find(std::type_index base, std::type_index type) const;
    std::vector<std::string_view> Names(std::type_index base) const;

private:
    struct Family {
        // std::less<> lets Find search with a string_view without building a std::string.
        std::map<std::string, Info, std::less<>> byName;
        std::map<std::type_index, const Info*> byType;
    };

    static std::string OwnName(std::type_index type);
    void AddInfo(std::type_index base, Info info);

    std::map<std::type_index, Family> families;
};

std::string Listed(const std::vector<std::string_view>& names);

}  // namespace engine
