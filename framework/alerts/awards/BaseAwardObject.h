#pragma once

#include "engine/objects/Component.h"
#include "framework/backend/codes/BonusData.h"

namespace framework {

// Shows one kind of reward in a bonus alert.
class IAwardObject {
public:
    virtual ~IAwardObject() = default;
    virtual void SetData(const RewardDataContainer::RewardAdditionalData& data) = 0;
};

class BaseAwardObject : public engine::Component, public IAwardObject {
public:
    void SetData(const RewardDataContainer::RewardAdditionalData& next) override { data = next; }

protected:
    RewardDataContainer::RewardAdditionalData data;
};

}  // namespace framework
