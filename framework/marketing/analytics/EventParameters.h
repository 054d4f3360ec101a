#pragma once

#include <cstdint>
#include <initializer_list>
#include <memory>
#include <string>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

#include "engine/base/Json.h"

namespace framework {
class EventParameters;

// One value of an event. 32-bit and 64-bit integers are different types, because FirebaseAnalytics accepts only the
// latter.
class EventValue {
public:
    EventValue(std::nullptr_t = nullptr) {}
    EventValue(std::string text) : value(std::move(text)) {}
    EventValue(const char* text) : value(std::string(text)) {}
    EventValue(EventParameters nested);
    template <class Number>
    requires std::is_arithmetic_v<Number> EventValue(Number number) : value(static_cast<Kind<Number>>(number)) {}

    engine::Json ToJson() const;

    template <class T>
    const T* As() const {  // null if the value has another type
        return std::get_if<T>(&value);
    }
    bool IsNull() const { return As<std::nullptr_t>(); }

private:
    template <class Number>
    using Kind = std::conditional_t<std::is_same_v<Number, bool>, bool,
                                    std::conditional_t<std::is_floating_point_v<Number>, double,
                                                       std::conditional_t<(sizeof(Number) > sizeof(std::int32_t)) ||
                                                                              std::is_same_v<Number, unsigned>,
                                                                          std::int64_t, std::int32_t>>>;

    std::variant<std::nullptr_t, std::string, bool, std::int32_t, std::int64_t, double,
                 std::shared_ptr<const EventParameters>>
        value;
};

// The values of an event, in order: {{"clan_id", id}, {"amount", 5}, {"chest", EventParameters{{"day", 3}}}}.
class EventParameters {
public:
    using Members = std::vector<std::pair<std::string, EventValue>>;

    EventParameters() = default;
    EventParameters(std::initializer_list<Members::value_type> members) : members(members) {}

    bool Add(const std::string& name, EventValue value);  // false: there is already a value of this name, which is kept
    void Set(const std::string& name, EventValue value);
    const EventValue* Find(const std::string& name) const;

    engine::Json ToJson() const;

    Members::const_iterator begin() const { return members.begin(); }
    Members::const_iterator end() const { return members.end(); }

private:
    Members members;
};

}  // namespace framework
