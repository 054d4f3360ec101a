#pragma once

#include <memory>
#include <optional>

#include "engine/base/Event.h"
#include "framework/save/cloud/CloudSaveProvider.h"
#include "framework/save/format/SaveCodec.h"
#include "framework/save/format/SaveLine.h"
#include "framework/save/interfaces/ISaveService.h"

namespace framework {

// The save that survives the device: encoded here, kept by a provider. It is written over only with what has grown out
// of it, or with the castle that the player has chosen in its place.
class CloudSaveService : public ISaveService, public ISupportsResolution, public ISupportsReset {
public:
    explicit CloudSaveService(std::shared_ptr<const SaveCodec> codec);
    ~CloudSaveService() override;

    bool Active() const override { return provider->Active(); }
    bool PreferOverLocal() const override { return false; }
    SaveLocationType LocationType() const override { return SaveLocationType::Cloud; }
    SaveServiceLoadPriority LoadPriority() const override { return SaveServiceLoadPriority::Cloud; }
    bool SaveOnTimerElapse() const override { return provider->RequiresTimerCheck(); }

    engine::Task<foundation::AsyncResult<>> Save(framework::Save save) override;
    engine::Task<Loaded> Load(SaveLoadOptions options) override;  // what the player was asked about, or what is there

    bool CanResolve() const override { return true; }
    engine::Task<SaveSelectionType> Resolve(std::optional<framework::Save> localSave) override;

    engine::Task<> Discard() override;

    enum class Found { NoAnswer, Ours, Another };  // Ours: nothing, or an earlier state of this castle
    engine::Task<Found> Look(SaveLine local);      // what is there now
    engine::Task<SaveSelectionType> Choose(framework::Save localSave);  // when there is another
    bool HasAnswered() const { return there.has_value(); }              // the last time that it was asked
    bool Has(const SaveLine& line) const { return there && there->Includes(line); }

    // In place of the device's castle. It is remembered until the device's save knows it, too.
    void GiveUp(const SaveLine& line);
    void PutAside(const SaveLine& line);  // the same for all that it ever was, while the game ends
    const SaveLine& GivenUp() const { return givenUp; }
    static void ForgetGivenUp();

    engine::Event<const framework::Save&> onWritesOver;  // the device's castle takes the place of this one

    CloudSaveProvider& Provider() { return *provider; }

    // Whose save the cloud has got from this device; empty: nobody's.
    static void SavePlayerId(const std::string& playerId);
    static std::string GetSavedPlayerId();

private:
    engine::Task<foundation::AsyncResult<EncodedSave>> Read(SaveLoadOptions options);
    bool MayReplace(const SaveLine& local, const EncodedSave& bytes);

    const std::unique_ptr<CloudSaveProvider> provider;
    const std::shared_ptr<const SaveCodec> codec;
    std::optional<framework::Save> found;
    std::optional<SaveLine> there;  // what the cloud has; none: it gave no answer the last time
    SaveLine givenUp, putAside;
    bool wasUnreadable = false;  // what was there; a second time it is nobody's castle
};

}  // namespace framework
