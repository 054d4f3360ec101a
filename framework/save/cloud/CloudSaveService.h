#pragma once

#include <memory>
#include <optional>
#include <utility>

#include "framework/save/cloud/CloudSaveProvider.h"
#include "framework/save/format/SaveCodec.h"
#include "framework/save/format/SaveLine.h"
#include "framework/save/interfaces/ISaveService.h"

namespace framework {
class Deliveries;

// The cloud's copy of the save. It may be replaced by a later state of the same castle, or by a castle that the player
// has chosen instead.
class CloudSaveService : public ISaveService, public ISupportsResolution, public ISupportsReset {
public:
    CloudSaveService(std::shared_ptr<const SaveCodec> codec, Deliveries& deliveries);
    ~CloudSaveService() override;

    bool Active() const override { return provider->Active(); }
    bool PreferOverLocal() const override { return false; }
    SaveLocationType LocationType() const override { return SaveLocationType::Cloud; }
    SaveServiceLoadPriority LoadPriority() const override { return SaveServiceLoadPriority::Cloud; }
    bool SaveOnTimerElapse() const override { return provider->RequiresTimerCheck(); }

    engine::Task<foundation::AsyncResult<>> Save(framework::Save save) override;
    // Returns the save that was found last; if there is none, reads what the cloud has.
    engine::Task<Loaded> Load(SaveLoadOptions options) override;

    bool CanResolve() const override { return true; }
    engine::Task<SaveSelectionType> Resolve(std::optional<framework::Save> localSave) override;

    engine::Task<> Discard() override;

    // Ours: this castle may replace what the cloud has. Another: the cloud has another castle, or a later state of this
    // one.
    enum class Found { NoAnswer, Ours, Another };
    engine::Task<Found> Look(SaveLine local);  // asks the cloud what it has now
    // Call this after Found::Another. Takes a later state of this castle; otherwise the player chooses.
    engine::Task<SaveSelectionType> Choose(framework::Save localSave);
    bool HasAnswered() const { return there.has_value(); }  // true: it is known what the cloud has
    bool Has(const SaveLine& line) const { return there && there->Includes(line); }

    // Notes a castle that the player has given up: if the cloud has this state of it or an earlier one, that may be
    // replaced. TakeGivenUp() hands the note to the castle that he has chosen.
    void GiveUp(const SaveLine& line) { givenUp = line; }
    SaveLine TakeGivenUp() { return std::exchange(givenUp, {}); }

    CloudSaveProvider& Provider() { return *provider; }

    // The account to which this device has sent its save; empty if there is none.
    static void SavePlayerId(const std::string& playerId);
    static std::string GetSavedPlayerId();

private:
    engine::Task<foundation::AsyncResult<EncodedSave>> Read(SaveLoadOptions options);
    bool MayReplace(const SaveLine& local, const EncodedSave& bytes);

    const std::unique_ptr<CloudSaveProvider> provider;
    const std::shared_ptr<const SaveCodec> codec;
    Deliveries& deliveries;
    std::optional<framework::Save> found;
    std::optional<SaveLine> there;  // what the cloud has; empty: unknown
    SaveLine givenUp;
    // True: the cloud's save couldn't be read. If that happens again, it may be replaced.
    bool wasUnreadable = false;
};

}  // namespace framework
