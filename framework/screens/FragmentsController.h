#pragma once

#include <memory>
#include <vector>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace framework {
class Fragment;
class FragmentOptions;
class ScrollButtonControl;

// Keeps the fragments of one panel, the newest on top. Only that one is seen and heard.
class FragmentsController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void AddFragment(Fragment& fragment);
    void Close(Fragment* fragment);
    bool CloseCurrent();  // false: there is none
    void CloseAll();
    void CloseOthers();  // all but the current one
    void BackRequest();  // a step back: within the current one, or to the one before
    void Ended(Fragment& fragment) { Close(&fragment); }

    int FragmentsCount() const { return static_cast<int>(fragments.size()); }
    Fragment* CurrentFragment() const { return fragments.empty() ? nullptr : fragments.back(); }
    bool Showed() const { return showed; }

    engine::Event<int> FragmentsCountChanged;
    engine::Event<> Closed;  // the last one has gone, and faded

private:
    void Focus();
    void Cover();
    void Hide();
    static void SetOpaqueBackground(const Fragment& fragment);

    std::vector<Fragment*> fragments;
    engine::Ref<ScrollButtonControl> scrollControl;
    bool showed = false;
};

}  // namespace framework
