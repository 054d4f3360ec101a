#pragma once

#include <array>
#include <cstdint>
#include <exception>
#include <limits>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <tuple>
#include <type_traits>
#include <typeinfo>
#include <utility>
#include <vector>

#include "engine/base/Classes.h"
#include "engine/base/Enums.h"
#include "engine/base/Json.h"
#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"

namespace engine {

class Archive;
class Object;

template <class T>
using Asset = std::shared_ptr<const T>;

// A function of an object that data can call by its name.
struct ActionCall {
    virtual ~ActionCall() = default;
    virtual bool TakesValue() const = 0;
    virtual void Read(Archive& value) = 0;
    virtual void Run() = 0;
};

// Reads, writes, copies or checks the fields of an object. Its class names them in a single Describe function, which
// serves for all of this.
class Archive {
public:
    // Items and Keys return this instead of a number if the data is null. The list or map then stays as it is.
    static constexpr std::size_t kept = -1;

    virtual ~Archive() = default;

    template <class T>
    Archive& operator()(std::string_view name, T& field) {
        if (Enter(name)) {
            Any(field);
            Leave();
        }
        return *this;
    }

    // Finds a part below the component's object: on the nearest child called `name`, or inside that child. The name can
    // be a path, such as "Player/Title", and data can name another part. Scenes and templates without the part are
    // refused, so the code needs no check for null.
    template <class T>
    Archive& Needs(std::string_view name, Ref<T>& part) {
        return Part(name, part, true);
    }
    // Like Needs, but the part may be missing. The Ref is then empty.
    template <class T>
    Archive& Finds(std::string_view name, Ref<T>& part) {
        return Part(name, part, false);
    }

    // Registers a function that data can call. It takes no argument, or one that data can write, such as a number.
    template <class C, class... A>
    Archive& Action(std::string_view name, void (C::*call)(A...));

    virtual bool Reading() const = 0;
    // For archives that copy values as plain bytes. Returns true if this one has done so.
    virtual bool Plain(void* value, std::size_t size) { return false; }
    virtual bool Enter(std::string_view name) = 0;  // begins a member; false: leave the field as it is
    virtual void Leave() = 0;
    // For fields that can be empty, such as std::optional: `now` is true if the field has a value. Returns true if
    // there is a value to read or write.
    virtual bool Filled(bool now) = 0;
    // Begins a list that has `now` items. Returns how many items to read or write, or `kept`.
    virtual std::size_t Items(std::size_t now) = 0;
    virtual std::size_t Keys(std::size_t now) { return Items(now); }
    virtual void Item(std::size_t index, std::string& key) = 0;  // begins an item; `key` is used only for maps
    virtual void Value(bool& value) = 0;
    virtual void Value(std::int64_t& value) = 0;
    virtual void Value(double& value) = 0;
    virtual void Float(float& value);
    virtual void Value(std::string& value) = 0;
    virtual void Tree(Json& value) = 0;  // reads or writes a value in any JSON form
    // Reads or writes a Ref. `pick` gets the object that data names, and returns it or its component, whichever fits
    // the Ref.
    virtual Referable* Link(Referable* now, Referable* (*pick)(Object&)) = 0;
    virtual void Shared(std::shared_ptr<const void>& asset, const std::type_info& type) = 0;
    [[noreturn]] virtual void Fail(const std::string& why) const = 0;
    virtual void Warn(const std::string& why) const = 0;
    // Called for a value that doesn't fit; if this returns, the field stays as it is.
    virtual void Misfit(const std::string& why) const { Fail(why); }

    template <class T>
    void Any(T& value);

protected:
    virtual Referable* Search(std::string_view name, Referable* (*pick)(Object&), bool isNeeded) { return nullptr; }
    virtual Referable* ActionOwner(std::string_view name) { return nullptr; }
    virtual void Found(std::string_view name, ActionCall& call) {}

private:
    template <class T>
    Archive& Part(std::string_view name, Ref<T>& part, bool isNeeded);
    template <class T>
    void Whole(T& value);
    template <class T>
    void List(T& list);
    template <class T>
    void Table(T& table);
    template <class Base>
    void Polymorphic(std::unique_ptr<Base>& value);
    template <class T, class P>
    void AssetOf(P& value);
    template <class T>
    void OwnForm(T& value);

    static bool IsNull(const Json& tree);
    void Pair(float* numbers, int count);  // reads or writes [x, y], [x, y, z] or [x, y, width, height]
    void Colour(Color& color);             // reads "RRGGBB", "RRGGBBAA" or [r, g, b, a]; writes numbers
    int EnumValue(const EnumNames& names, int now);
    std::string ClassName(std::type_index base, std::string_view now);
};

namespace detail {

template <class T>
struct RefTarget {};
template <class T>
struct RefTarget<Ref<T>> {
    using type = T;
};
template <class T>
constexpr bool isPlain = std::is_arithmetic_v<T> || std::is_enum_v<T> || std::is_same_v<T, Vec2> ||
                         std::is_same_v<T, Vec3> || std::is_same_v<T, Color> || std::is_same_v<T, Box>;
template <class T>
constexpr bool isRef = false;
template <class T>
constexpr bool isRef<Ref<T>> = true;
template <class T>
constexpr bool isOptional = false;
template <class T>
constexpr bool isOptional<std::optional<T>> = true;
template <class T>
constexpr bool isVector = false;
template <class T>
constexpr bool isVector<std::vector<T>> = true;
template <class T>
constexpr bool isArray = false;
template <class T, std::size_t N>
constexpr bool isArray<std::array<T, N>> = true;
template <class T>
constexpr bool isMap = false;
template <class V, class L>
constexpr bool isMap<std::map<std::string, V, L>> = true;
template <class T>
constexpr bool isUnique = false;
template <class T>
constexpr bool isUnique<std::unique_ptr<T>> = true;
template <class T>
constexpr bool isAsset = false;
template <class T>
constexpr bool isAsset<std::shared_ptr<T>> = true;

// Some assets, such as records, name their own class in data. They are loaded as their common base class, T::Family.
template <class T>
struct FamilyOf {
    using type = T;
};
template <class T>
requires requires { typename T::Family; }
struct FamilyOf<T> {
    using type = typename T::Family;
};

template <class T>
Referable* PickFrom(Object& object);

}  // namespace detail

template <class T>
void Archive::Any(T& value) {
    if constexpr (detail::isPlain<T>)
        if (Plain(&value, sizeof value))
            return;
    if constexpr (std::is_same_v<T, bool> || std::is_same_v<T, double> || std::is_same_v<T, std::string>) {
        Value(value);
    } else if constexpr (std::is_same_v<T, float>) {
        Float(value);
    } else if constexpr (std::is_integral_v<T>) {
        Whole(value);
    } else if constexpr (std::is_enum_v<T>) {
        value = static_cast<T>(EnumValue(EnumNames::Of<T>(), static_cast<int>(value)));
    } else if constexpr (std::is_same_v<T, Vec2>) {
        Pair(&value.x, 2);
    } else if constexpr (std::is_same_v<T, Vec3>) {
        Pair(&value.x, 3);
    } else if constexpr (std::is_same_v<T, Box>) {
        Pair(&value.min.x, 4);
    } else if constexpr (std::is_same_v<T, Color>) {
        Colour(value);
    } else if constexpr (std::is_same_v<T, Json>) {
        Tree(value);
    } else if constexpr (detail::isRef<T>) {
        using Target = typename detail::RefTarget<T>::type;
        Referable* now = const_cast<Referable*>(detail::AsReferable(value.Get()));
        value = dynamic_cast<Target*>(Link(now, &detail::PickFrom<Target>));
    } else if constexpr (detail::isOptional<T>) {
        if (!Filled(value.has_value())) {
            value.reset();
        } else {
            if (!value)
                value.emplace();
            Any(*value);
        }
    } else if constexpr (detail::isVector<T> || detail::isArray<T>) {
        List(value);
    } else if constexpr (detail::isMap<T>) {
        Table(value);
    } else if constexpr (detail::isUnique<T>) {
        Polymorphic(value);
    } else if constexpr (detail::isAsset<T>) {
        AssetOf<std::remove_const_t<typename T::element_type>>(value);
    } else if constexpr (requires { value.Describe(*this); }) {
        value.Describe(*this);
    } else if constexpr (requires { DescribeValue(*this, value); }) {
        DescribeValue(*this, value);
    } else {
        // For types with from_json and to_json. Include <nlohmann/json.hpp> where such types are described.
        OwnForm(value);
    }
}

template <class T>
Archive& Archive::Part(std::string_view name, Ref<T>& part, bool isNeeded) {
    (*this)(name, part);
    if (Reading() && !part)
        part = dynamic_cast<T*>(Search(name, &detail::PickFrom<T>, isNeeded));
    return *this;
}

template <class T>
void Archive::Whole(T& value) {
    auto wide = static_cast<std::int64_t>(value);
    Value(wide);
    if (std::in_range<T>(wide))
        value = static_cast<T>(wide);
    else
        Misfit("expected a whole number from " + std::to_string(std::numeric_limits<T>::min()) + " to " +
               std::to_string(std::numeric_limits<T>::max()) + ", found " + std::to_string(wide));
}

template <class T>
void Archive::List(T& list) {
    const std::size_t count = Items(list.size());
    if (count == kept)
        return;
    if constexpr (detail::isArray<T>) {
        if (count != list.size())
            Fail("expected " + std::to_string(list.size()) + " items, found " + std::to_string(count));
    } else if (Reading()) {
        list.clear();
        list.resize(count);
    }
    std::string key;
    for (std::size_t i = 0; i < count; ++i) {
        Item(i, key);
        if constexpr (std::is_same_v<typename T::value_type, bool>) {
            bool item = list[i];
            Any(item);
            list[i] = item;
        } else {
            Any(list[i]);
        }
        Leave();
    }
}

template <class T>
void Archive::Table(T& table) {
    const std::size_t count = Keys(table.size());
    if (count == kept)
        return;
    if (Reading()) {
        table.clear();
        for (std::size_t i = 0; i < count; ++i) {
            std::string key;
            Item(i, key);
            Any(table[key]);
            Leave();
        }
        return;
    }
    std::size_t i = 0;
    for (auto& [name, item] : table) {
        std::string key = name;
        Item(i++, key);
        Any(item);
        Leave();
    }
}

template <class Base>
void Archive::Polymorphic(std::unique_ptr<Base>& value) {
    if (!Filled(value != nullptr)) {
        value.reset();
        return;
    }
    const Classes& classes = Classes::Get();
    const std::string name = ClassName(typeid(Base), value ? classes.NameOf<Base>(*value) : std::string_view());
    if (Reading())
        value = classes.Make<Base>(name);
    if (value)
        value->Describe(*this);
}

template <class T, class P>
void Archive::AssetOf(P& value) {
    using Family = typename detail::FamilyOf<T>::type;
    std::shared_ptr<const Family> asset = value;
    std::shared_ptr<const void> any = asset;
    Shared(any, typeid(Family));
    asset = std::static_pointer_cast<const Family>(any);
    std::shared_ptr<const T> fits;
    if constexpr (std::is_same_v<Family, T>) {
        fits = asset;
    } else {
        fits = std::dynamic_pointer_cast<const T>(asset);
        if (asset && !fits)
            Fail("names " + std::string(Classes::Get().NameOf<Family>(*asset)) + ", and needs another class here");
    }
    value = std::const_pointer_cast<typename P::element_type>(fits);
}

template <class T>
void Archive::OwnForm(T& value) {
    JsonFor<T> tree;
    if (!Reading())
        to_json(tree, value);
    Tree(tree);
    if (Reading() && !IsNull(tree))
        try {
            from_json(tree, value);
        } catch (const std::exception& error) {
            Misfit(error.what());
        }
}

namespace detail {

template <class C, class... A>
class MemberCall : public ActionCall {
public:
    static_assert(sizeof...(A) <= 1, "An action takes nothing or one value.");

    MemberCall(C& target, void (C::*call)(A...)) : target(target), call(call) {}
    bool TakesValue() const override { return sizeof...(A) == 1; }
    void Read(Archive& value) override {
        std::apply([&](auto&... argument) { (value.Any(argument), ...); }, arguments);
    }
    void Run() override {
        std::apply([&](auto&... argument) { (target.*call)(argument...); }, arguments);
    }

private:
    C& target;
    void (C::*call)(A...);
    std::tuple<std::remove_cvref_t<A>...> arguments;
};

}  // namespace detail

template <class C, class... A>
Archive& Archive::Action(std::string_view name, void (C::*call)(A...)) {
    if (Referable* owner = ActionOwner(name)) {
        detail::MemberCall<C, A...> found(dynamic_cast<C&>(*owner), call);
        Found(name, found);
    }
    return *this;
}

}  // namespace engine
