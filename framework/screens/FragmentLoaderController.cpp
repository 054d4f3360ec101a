/*
 * Keeps one cover visible for several requesters at once. ShowRequest adds a requester and
 * HideRequest removes it; the cover appears with the first and goes with the last. If A and then B
 * ask for it, it stays when A is done and still has B's text and colours.
 */
#include "framework/screens/FragmentLoaderController.h"

#include <algorithm>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "framework/uikit/Appear.h"

namespace framework {

void FragmentLoaderController::Describe(engine::Archive& archive) {
    archive.Needs("Title", titleText).Needs("Shade", background);
}

engine::Color FragmentLoaderController::Background() const { return background->color; }
engine::Color FragmentLoaderController::TextColor() const { return titleText->color; }

void FragmentLoaderController::ShowRequest(const engine::Referable* requester, const std::string& text,
                                           engine::Color colour, engine::Color textColor, bool force) {
    // A requester is listed once, so a single HideRequest is enough for it. Its repeated requests
    // don't change the text or colours either.
    if (!requester || std::find(requesters.begin(), requesters.end(), requester) != requesters.end())
        return;
    requesters.push_back(requester);
    titleText->text = text;
    titleText->color = textColor;
    background->color = colour;
    Owner()->SetIndex(-1);
    if (requesters.size() == 1)
        Appear(*Owner(), force ? 0 : fadeTime);
}

void FragmentLoaderController::HideRequest(const engine::Referable* requester) {
    // A requester that isn't listed erases nothing, so it can't start Disappear again on a cover
    // that is already gone.
    if (std::erase(requesters, requester) > 0 && requesters.empty())
        Disappear(*Owner());
}

}  // namespace framework
