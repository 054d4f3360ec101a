#pragma once

#include <map>
#include <ranges>

namespace foundation {

// A view and not a copy: it shows later changes, and must not be used after the map has been destroyed.
template <class K, class V>
class ImmutableDictionary {
public:
    ImmutableDictionary(const std::map<K, V>& dictionary) : dictionary(&dictionary) {}
    ImmutableDictionary(std::map<K, V>&&) = delete;

    const V& operator[](const K& key) const { return dictionary->at(key); }
    const V* TryGetValue(const K& key) const {
        const auto found = dictionary->find(key);
        return found == dictionary->end() ? nullptr : &found->second;
    }
    bool ContainsKey(const K& key) const { return dictionary->contains(key); }
    int Count() const { return static_cast<int>(dictionary->size()); }
    auto Keys() const { return std::views::keys(*dictionary); }
    auto Values() const { return std::views::values(*dictionary); }

    auto begin() const { return dictionary->begin(); }
    auto end() const { return dictionary->end(); }

private:
    const std::map<K, V>* dictionary;
};

}  // namespace foundation
