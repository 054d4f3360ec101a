/*
 * Shows the progress of a pull as the opacity and turn of an icon, then lets its CircleLoader run
 * while the list loads. The scroll view above is disabled at the start of the refresh.
 * OnFinishRefresh just hides the loader, and its OnHide event enables the scroll view again.
 */
#include "framework/clans/panels/widgets/PullToRefreshLoader.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/ScrollView.h"
#include "framework/views/CircleLoader.h"

namespace framework {

void CirclePullToRefreshLoader::Describe(engine::Archive& archive) {
    archive.Needs("Icon", loader).Needs("Icon", loaderImage);
}

void CirclePullToRefreshLoader::OnCreate() {
    loader->OnHide.Connect(this, &CirclePullToRefreshLoader::EnableScroll);
    SetRefreshReady(0);
}

void CirclePullToRefreshLoader::SetRefreshReady(float value) {
    if (loader->IsWork())
        return;
    loaderImage->color.a = 1;
    Owner()->Get<engine::CanvasGroup>()->alpha = value;
    // Half a pull, 0.5, turns the icon by -90 degrees.
    loader->Owner()->SetLocalTurn(-180 * value);
}

void CirclePullToRefreshLoader::OnStartRefresh() {
    loader->Show();
    engine::Above<engine::ScrollView>(*this).SetEnabled(false);
}

void CirclePullToRefreshLoader::OnFinishRefresh() { loader->Hide(); }

void CirclePullToRefreshLoader::EnableScroll() {
    SetRefreshReady(0);
    engine::Above<engine::ScrollView>(*this).SetEnabled(true);
}

}  // namespace framework
