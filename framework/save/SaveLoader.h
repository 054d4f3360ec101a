#pragma once

#include <optional>
#include <vector>

#include "framework/save/format/SaveValidator.h"
#include "framework/save/interfaces/ISaveService.h"

namespace framework {

class SaveLoadResult {
public:
    std::optional<framework::Save> Save;
    SaveStatus Status = SaveStatus::NotFound;
    SaveSelectionType SelectionType = SaveSelectionType::None;
};

// Decides with which save the game starts: the device's, unless another place has one that takes precedence. If only
// the player can decide, he is asked.
class SaveLoader {
public:
    explicit SaveLoader(const SaveValidator& validator) : validator(validator) {}

    // `services`: the other places that keep saves, in the order in which they are asked.
    engine::Task<SaveLoadResult> Load(std::optional<Save> localSave, std::vector<ISaveService*> services) const;

private:
    static engine::Task<SaveLoadResult> AskToRestore(Save found, ISupportsReset& service);
    engine::Task<SaveLoadResult> Resolve(Save localSave, ISaveService& service, ISupportsResolution& resolver,
                                         SaveLoadOptions options) const;

    const SaveValidator& validator;
};

}  // namespace framework
