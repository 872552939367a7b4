#include "kits/big_view.h"

#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"

namespace {

constexpr float FadeTime = 0.35f;

}  // namespace

BigView& BigView::Of(SceneObject& object) {
    auto* view = object.Get<BigView>();
    return view ? *view : object.AddComponent<BigView>();
}

void BigView::Open() {
    if (_isOpen) return;
    auto& group = CanvasGroup::Of(Object());
    _isOpen = true;
    Object().SetActive(true);
    Object().SetAsLastSibling();
    group.SetAlpha(0);
    group.SetBlocksRaycasts(true);
    _fade.Kill();
    _fade = Tween::Fade(&group, 1, FadeTime).TiedTo(Object()).OnComplete([this] { OnOpened(); });
}

void BigView::Close() {
    if (!_isOpen) return;
    _isOpen = false;
    _fade.Kill();
    auto& group = CanvasGroup::Of(Object());
    group.SetBlocksRaycasts(false);  // what lies below can be pressed at once
    _fade = Tween::Fade(&group, 0, FadeTime).TiedTo(Object()).OnComplete([this] {
        Object().SetActive(false);
        OnClosed();
    });
}

void BigView::OnDisabled() {  // the game may be closed with it
    _isOpen = false;
    Object().SetActive(false);
}

REGISTER_COMPONENT(BigView);
