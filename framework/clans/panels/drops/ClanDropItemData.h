/*
 * Describes a drop of clan currency for the drop system. The base class's fields carry the tag,
 * the start position and the camera, while DropType tells receivers and view builders which
 * currency it is.
 */
#pragma once

#include "foundation/Keys.h"
#include "framework/store/drops/DropItemData.h"

namespace framework {

enum class ClanDropItemType { SoftCurrency, HardCurrency };

class ClanDropItemData : public DropItemData {
public:
    // The receiver and the view builder for clan drops set this same tag, so all three must change
    // together.
    static constexpr const char* Tag = foundation::Keys::DropSystemTagKey;

    ClanDropItemData(ClanDropItemType type, engine::Vec3 startPosition, engine::Ref<engine::Camera> targetCamera)
        : DropType(type) {
        DropTag = Tag;
        GlobalPos = startPosition;
        TargetCamera = targetCamera;
        MaxItemsCount = 10;
    }

    // Fixed at construction, so a drop can't change its currency on the way.
    const ClanDropItemType DropType;
};

class SoftCurrencyClanDropItemData : public ClanDropItemData {
public:
    explicit SoftCurrencyClanDropItemData(engine::Vec3 startPosition, engine::Ref<engine::Camera> targetCamera = {})
        : ClanDropItemData(ClanDropItemType::SoftCurrency, startPosition, targetCamera) {}
};

class HardCurrencyClanDropItemData : public ClanDropItemData {
public:
    explicit HardCurrencyClanDropItemData(engine::Vec3 startPosition, engine::Ref<engine::Camera> targetCamera = {})
        : ClanDropItemData(ClanDropItemType::HardCurrency, startPosition, targetCamera) {}
};

}  // namespace framework
