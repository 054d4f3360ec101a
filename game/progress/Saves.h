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

// All that the game itself remembers of a player, each value under a short key. It travels with his save.
class Saves : public Singleton<Saves>, public IBaseSaves, public framework::ISaveable {
public:
    static constexpr const char* MainKey = "super_rts";  // its place in the save
    static constexpr const char* hasPaid = "has_paid";   // real money, on any of his devices
    // Release 1.0 has saved the quests. True until they are brought up to date.
    static constexpr const char* hasFirstQuests = "has_first_quests";

    Saves();
    ~Saves() override;

    void Init();  // takes what earlier runs have left; before anybody reads. Without the framework it begins empty

    // `otherwise` for a key that is not there. What was saved as another type is converted as far as it goes.
    int GetInt(const std::string& key, int otherwise = 0) const override;
    std::int64_t GetLong(const std::string& key, std::int64_t otherwise = 0) const override;
    std::uint64_t GetULong(const std::string& key, std::uint64_t otherwise = 0) const override;
    float GetFloat(const std::string& key, float otherwise = 0) const override;
    bool GetBoolean(const std::string& key, bool otherwise = false) const override;
    std::string GetString(const std::string& key, const std::string& otherwise = {}) const override;
    const engine::Json* GetObject(const std::string& key) const override;  // none when absent
    std::vector<int> GetArray(const std::string& key) const;               // "3:7"; empty when absent
    bool HasKey(const std::string& key) const override;

    // These change memory only, until somebody saves.
    void PutInt(const std::string& key, int value) override { PutLong(key, value); }
    void PutLong(const std::string& key, std::int64_t value) override;
    void PutULong(const std::string& key, std::uint64_t value) override;
    void PutFloat(const std::string& key, float value) override;
    void PutBoolean(const std::string& key, bool value) override;
    void PutString(const std::string& key, const std::string& value) override;
    void PutObject(const std::string& key, const engine::Json& value) override;
    void PutArray(const std::string& key, const std::vector<int>& items);

    bool HasAllLessons() const;  // the player has won every tutorial battle

    void Save() override { onSave.Raise(); }
    engine::Event<> onSave;  // who keeps the player's save writes it now

    std::string SaveKey() const override { return MainKey; }
    engine::Json ToSaveData() override;
    engine::Json ToSaveDataForServices() override;
    void Complete(engine::Json& data) const override;

    // Whole files beside the save, for what is long and can be lost.
    static void Save(const engine::Json& content, std::string_view fileName);
    static std::optional<engine::Json> Load(std::string_view fileName);  // none when it is missing or damaged
    static void SetAside(std::string_view fileName);                     // a damaged one, for who can still repair it

private:
    void OldVersionSupport(const std::string& appVersion);
    bool IsWorthNothing() const;

    std::unique_ptr<engine::Json> root;
    engine::Subscription saving;
};

}  // namespace game
