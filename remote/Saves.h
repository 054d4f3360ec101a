#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "remote/Command.h"

namespace remote {

inline constexpr Service saves{.name = "saves", .order = engine::KeyOrder::RandTextSecret};

struct CheckAwaitingSaveExport : Command<saves, "state/check", Flag<"need_save">> {
    void Describe(Form& form) { form("player_id", playerId)("app", app); }

    std::string playerId, app;
};

// The game names its automatic copies "save_id123456" or "save_id123456_2026-03-09T14:05:33". They contain the player's
// key, so only he may store and load them. A copy with any other name is open to everybody who knows the name, which is
// too long to guess.
void ProveOwner(Form& form, const std::string& name);
bool IsOwnCopy(const std::string& name);

enum class ExportSaveStatus { Error, NewState, Overwritten };

struct ExportSaveResult {
    void Describe(engine::Archive& archive) {
        int number = static_cast<int>(status);
        archive("status", number);
        status = static_cast<ExportSaveStatus>(number);
    }

    ExportSaveStatus status = ExportSaveStatus::Error;
};

struct ExportSave : Command<saves, "state/save", ExportSaveResult> {
    void Describe(Form& form) {
        form.File("state_file", archive, name, "archive/zip");
        form("state_meta[name]", name)("state_meta[package_name]", package);
        form.Sign(package, name);
        ProveOwner(form, name);
        form("state_meta[line]", line)("state_meta[count]", state)("state_meta[player_id]", typedBy);
        if (typedBy && !IsOwnCopy(name))
            form.Prove(Player(*typedBy));
    }

    std::string archive, name, package;
    std::optional<std::string> line;     // the id of the castle's history, if the game sends it
    std::optional<std::int64_t> state;   // the number of the castle's state, which grows with each new one
    std::optional<std::string> typedBy;  // the player who has chosen the name, so that the copy counts as his
};

struct ImportSave : Command<saves, "state/get-by-name", Bytes> {
    void Describe(Form& form) {
        form("state_meta[name]", name)("state_meta[package_name]", package);
        form.Sign(name, package);
        ProveOwner(form, name);
    }

    std::string name, package;
};

}  // namespace remote
