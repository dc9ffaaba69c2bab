#include "presentation/screens/MeshScale.h"

#include "core/store/CustomDebug.h"

namespace Trazzle {

bool MeshScale::HasView() const {
    if (!view) Modules::General::CustomDebug::Log("View in null");
    return static_cast<bool>(view);
}

// The callback of this run, also when the next one has begun meanwhile.
AnimatorView::Callback MeshScale::Ended() const {
    return AnimatorView::Callback([ended = callback](AnimatorView&) { ended(); });
}

void MeshScaleIn::Run(Engine::Action<> ended) {
    MeshScale::Run(std::move(ended));
    if (!HasView()) return callback();
    view->HideImmediately();
    view->Show(Ended());
}

void MeshScaleOut::Run(Engine::Action<> ended) {
    MeshScale::Run(std::move(ended));
    if (!HasView()) return callback();
    view->Hide(Ended());
}

}  // namespace Trazzle
