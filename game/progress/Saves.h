#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "framework/save/interfaces/ISaveable.h"
#include "game/common/Singleton.h"
#include "game/progress/IBaseSaves.h"

namespace game {

// What the game saves about a player, each value under a short key. It is part of the player's save.
class Saves : public Singleton<Saves>, public IBaseSaves, public framework::ISaveable {
public:
    static constexpr const char* MainKey = "super_rts";
    static constexpr const char* hasPaid = "has_paid";
    // True if version 1.0 has saved the quests and they weren't converted yet.
    static constexpr const char* hasFirstQuests = "has_first_quests";

    Saves();
    ~Saves() override;

    void Init();  // call it before any value is read

    // A value that was saved with another type is converted if possible.
    int GetInt(const std::string& key, int otherwise = 0) const override;
    std::int64_t GetLong(const std::string& key, std::int64_t otherwise = 0) const override;
    std::uint64_t GetULong(const std::string& key, std::uint64_t otherwise = 0) const override;
    float GetFloat(const std::string& key, float otherwise = 0) const override;
    bool GetBoolean(const std::string& key, bool otherwise = false) const override;
    std::string GetString(const std::string& key, const std::string& otherwise = {}) const override;
    const engine::Json* GetObject(const std::string& key) const override;
    std::vector<int> GetArray(const std::string& key) const;  // saved as "3:7"
    bool HasKey(const std::string& key) const override;

    // The Put functions only change the values in memory. Call Save to write them.
    void PutInt(const std::string& key, int value) override { PutLong(key, value); }
    void PutLong(const std::string& key, std::int64_t value) override;
    void PutULong(const std::string& key, std::uint64_t value) override;
    void PutFloat(const std::string& key, float value) override;
    void PutBoolean(const std::string& key, bool value) override;
    void PutString(const std::string& key, const std::string& value) override;
    void PutObject(const std::string& key, const engine::Json& value) override;
    void PutArray(const std::string& key, const std::vector<int>& items);

    bool HasAllLessons() const;  // true if the player has won every tutorial battle

    void Save() override { onSave.Raise(); }
    engine::Event<> onSave;  // the framework then writes the player's save

    std::string SaveKey() const override { return MainKey; }
    engine::Json ToSaveData() override;
    engine::Json ToSaveDataForServices() override;
    void Complete(engine::Json& data) const override;

    // Separate files beside the save, for long data that isn't essential.
    static void Save(const engine::Json& content, std::string_view fileName);
    static std::optional<engine::Json> Load(std::string_view fileName);
    static void SetAside(std::string_view fileName);  // renames a damaged file, so that it can still be repaired

private:
    void OldVersionSupport(const std::string& appVersion);
    bool IsWorthNothing() const;

    std::unique_ptr<engine::Json> root;
    engine::Subscription saving;
};

}  // namespace game
