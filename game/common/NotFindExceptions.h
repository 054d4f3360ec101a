/*
 * Errors that build their message from a name, so whoever catches them can tell which product or
 * scene was missing.
 */
#pragma once

#include "engine/base/Error.h"

namespace game {

class NotFindProductException : public engine::Error {
public:
    explicit NotFindProductException(const std::string& name) : Error("Product '" + name + "' not found") {}
};

class NotFindSceneException : public engine::Error {
public:
    explicit NotFindSceneException(const std::string& name) : Error("Scene '" + name + "' is not found") {}
};

// Takes over the constructors of Error, so the caller supplies the whole message.
class NotSpawnFieldAlertException : public engine::Error {
public:
    using Error::Error;
};

}  // namespace game
