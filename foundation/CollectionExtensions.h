/*
 * Converts vectors and maps to the immutable collections, and copies vectors.
 */
#pragma once

#include <map>
#include <vector>

#include "foundation/ImmutableDictionary.h"
#include "foundation/ImmutableList.h"

namespace foundation::CollectionExtensions {

template <class T>
ImmutableList<T> ToImmutable(const std::vector<T>& list) {
    return list;
}
// Deleted, so that passing a temporary or a moved vector does not compile: the caller must keep
// the source in a variable. The map version does the same.
template <class T>
ImmutableList<T> ToImmutable(std::vector<T>&&) = delete;

template <class K, class V>
ImmutableDictionary<K, V> ToImmutable(const std::map<K, V>& dictionary) {
    return dictionary;
}
template <class K, class V>
ImmutableDictionary<K, V> ToImmutable(std::map<K, V>&&) = delete;

template <class T>
std::vector<T> Copy(const std::vector<T>& array) {
    return array;
}

}  // namespace foundation::CollectionExtensions
