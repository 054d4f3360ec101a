#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "game/common/Singleton.h"
#include "game/flow/IBaseSaves.h"

namespace game {

// All that the game itself remembers of a player, each value under a short key. It travels with his save.
class Saves : public Singleton<Saves>, public IBaseSaves {
public:
    static constexpr const char* MainKey = "super_rts";  // its place in the save

    Saves();
    ~Saves() override;

    // `otherwise` for a key that is not there. What was saved as another type is converted as far as it goes.
    int GetInt(const std::string& key, int otherwise = 0) const override;
    std::int64_t GetLong(const std::string& key, std::int64_t otherwise = 0) const;
    float GetFloat(const std::string& key, float otherwise = 0) const;
    bool GetBoolean(const std::string& key, bool otherwise = false) const;
    std::string GetString(const std::string& key, const std::string& otherwise = {}) const;
    bool HasKey(const std::string& key) const;

    // They change memory only, until somebody saves.
    void PutInt(const std::string& key, int value) override { PutLong(key, value); }
    void PutLong(const std::string& key, std::int64_t value);
    void PutFloat(const std::string& key, float value);
    void PutBoolean(const std::string& key, bool value);
    void PutString(const std::string& key, const std::string& value);

    void Save() override { onSave.Raise(); }
    engine::Event<> onSave;  // who keeps the player's save writes it now

    const engine::Json& Root() const { return *root; }
    void SetRoot(const engine::Json& saved);  // what an earlier run has left; anything but an object: nothing

private:
    std::unique_ptr<engine::Json> root;
};

}  // namespace game
