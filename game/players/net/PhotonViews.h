#pragma once

#include <optional>
#include <vector>

#include "engine/base/Allowance.h"
#include "engine/match/RoomView.h"
#include "engine/objects/Component.h"
#include "engine/rooms/ValueRecord.h"
#include "game/players/net/Calls.h"

// What happens to one of the two copies of a map object is repeated at the other one. Each view stands beside the
// component that it listens to.
namespace game {
class Cave;
class DistanceFightUnit;
class EffectsUnit;
class MapObject;
class PlaceForCave;
class PlayerController;
class ProtectBuild;
class SpineAnimation;
class Worker;

class PhotonView : public engine::Component {
public:
    static void AddTo(engine::Object& object);  // those that it has use for

protected:
    engine::RoomView& View() const;
    bool IsMine() const { return View().IsMine(); }

    // One of calls::..., to the copies of this object.
    template <class Call>
    void Send(Call call) const {
        if constexpr (namesObject<Call>)
            call.spawnId = SpawnId().value_or(0);
        View().Call(Call::Name, engine::AsValues(std::move(call)));
    }
    // answer(call, device). What does not fit, or means another object, is passed over.
    template <class Call, class F>
    void OnCall(F answer) {
        View().On(Call::Name).Connect(this, [this, answer](const engine::Values& values, int device) {
            const std::optional<Call> call = engine::FromValues<Call>(values);
            if (call && IsMeantBy(*call))
                answer(*call, device);
        });
    }
    template <class Call, class F>
    void OnOwnersCall(F answer) {  // answer(call); heard from the object's own device alone
        OnCall<Call>([this, answer](const Call& call, int device) {
            if (!IsMine() && device == View().OwnerNumber())
                answer(call);
        });
    }

private:
    template <class Call>
    static constexpr bool namesObject = requires(Call call) {
        call.spawnId;
    };
    template <class Call>
    bool IsMeantBy(const Call& call) const {
        if constexpr (namesObject<Call>)
            return SpawnId() == call.spawnId;
        return true;
    }
    std::optional<int> SpawnId() const;  // as both devices were told when it came
};

// Hit points: whoever hurts an object, on whichever device, hurts it on both; and a death here is one there.
class HpPhotonView : public PhotonView {
public:
    void OnStart() override;

private:
    void Hurt(const calls::SetDamage& call, int sender);
    bool MayHeal(float points, int sender);
    void TakeBack(float damage);  // that nobody here can have done

    engine::Ref<MapObject> mapObject;
    engine::Allowance healing;
    bool isHearing = false;  // of damage that was done on the other device
};

// What an ability changes. One that holds a unit back acts where the unit is played; cloaks, shields and colours are
// known on both devices.
class AbilityView : public PhotonView {
public:
    void OnCreate() override;
    void OnStart() override;

private:
    void Suffer(const calls::BeginEffect& call, int sender);
    void TellLooks();
    bool MayLend(float points, float most);
    bool CanHide() const;

    float ownHp = 0;  // at most, without a shield
    float lent = 0;   // by the last shield
    engine::Allowance shields;

    engine::Ref<MapObject> mapObject;
    calls::ShowLooks told;  // at first as of all
};

class SpineAnimationView : public PhotonView {
public:
    void OnStart() override;

private:
    void Listen(SpineAnimation* spine);

    engine::Ref<MapObject> mapObject;
};

class ShootBulletDistanceUnitView : public PhotonView {
public:
    void OnStart() override;

private:
    engine::Ref<DistanceFightUnit> distanceFightUnit;
};

// Towers, and the guns on a castle's walls: by the order in which they were put there.
class ShootBulletView : public PhotonView {
public:
    void OnStart() override;
    void SetProtectBuild(ProtectBuild& gun);

private:
    std::vector<engine::Ref<ProtectBuild>> listGuns;
};

class VisualEffectView : public PhotonView {
public:
    void OnStart() override;

private:
    engine::Ref<EffectsUnit> effects;
};

class CavePhotonView : public PhotonView {
public:
    void OnStart() override;

private:
    engine::Ref<Cave> cave;
    engine::Ref<PlaceForCave> site;  // on which it stands
    engine::Ref<PlayerController> digger;
};

class WorkerStatesView : public PhotonView {
public:
    void OnStart() override;

private:
    bool IsAtCave() const;

    engine::Ref<Worker> worker;
};

}  // namespace game
