#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Error.h"
#include "engine/base/Json.h"

namespace game {

class IBaseSaves {
public:
    virtual ~IBaseSaves() = default;

    virtual void PutInt(const std::string& key, int value) = 0;
    virtual void PutFloat(const std::string& key, float value) = 0;
    virtual void PutLong(const std::string& key, std::int64_t value) = 0;
    virtual void PutULong(const std::string& key, std::uint64_t value) = 0;
    virtual void PutBoolean(const std::string& key, bool value) = 0;
    virtual void PutString(const std::string& key, const std::string& value) = 0;
    virtual void PutObject(const std::string& key, const engine::Json& value) = 0;

    virtual int GetInt(const std::string& key, int otherwise = 0) const = 0;
    virtual const engine::Json* GetObject(const std::string& key) const = 0;
    virtual std::int64_t GetLong(const std::string& key, std::int64_t otherwise = 0) const = 0;
    virtual std::uint64_t GetULong(const std::string& key, std::uint64_t otherwise = 0) const = 0;
    virtual float GetFloat(const std::string& key, float otherwise = 0) const = 0;
    virtual bool GetBoolean(const std::string& key, bool otherwise = false) const = 0;
    virtual std::string GetString(const std::string& key, const std::string& otherwise = {}) const = 0;
    virtual bool HasKey(const std::string& key) const = 0;

    virtual void Save() = 0;
};

// Stores only upgrade levels. Functions for other types throw.
class IntSaves : public IBaseSaves {
public:
    void PutFloat(const std::string& key, float) override { Refuse(key); }
    void PutLong(const std::string& key, std::int64_t) override { Refuse(key); }
    void PutULong(const std::string& key, std::uint64_t) override { Refuse(key); }
    void PutBoolean(const std::string& key, bool) override { Refuse(key); }
    void PutString(const std::string& key, const std::string&) override { Refuse(key); }
    void PutObject(const std::string& key, const engine::Json&) override { Refuse(key); }
    const engine::Json* GetObject(const std::string& key) const override { Refuse(key); }
    std::int64_t GetLong(const std::string& key, std::int64_t) const override { Refuse(key); }
    std::uint64_t GetULong(const std::string& key, std::uint64_t) const override { Refuse(key); }
    float GetFloat(const std::string& key, float) const override { Refuse(key); }
    bool GetBoolean(const std::string& key, bool) const override { Refuse(key); }
    std::string GetString(const std::string& key, const std::string&) const override { Refuse(key); }
    bool HasKey(const std::string& key) const override { Refuse(key); }
    void Save() override {}

private:
    [[noreturn]] static void Refuse(const std::string& key) {
        throw engine::Error("not implemented: " + key + " is no level");
    }
};

}  // namespace game
