#include "interface/popup_controller.h"

#include "engine/content/instantiate.h"
#include "engine/drawing/camera.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/layout.h"
#include "engine/ui/ui_rect.h"

namespace {

constexpr float WAIT_TIME = 0.3f, TWEEN_TIME = 0.1f, LongestSeconds = 2;

}  // namespace

// ---- one label

Tween PopupView::Show(const std::string& popupText, Vec2 position, std::function<void()> onComplete) {
    _currentTween.Kill();
    _isHiding = false;
    if (_text) _text->SetText(popupText);
    for (Layout* layout : Object().GetAllInChildren<Layout>()) layout->Rebuild();
    _place = position;
    OnUpdate();
    Object().SetLocalScale({0, 0, 1});
    _currentTween = Tween::Scale(Object(), {1, 1, 1}, TWEEN_TIME).Unscaled().TiedTo(Ref<const SceneObject>(Object()));
    if (onComplete) _currentTween.OnComplete(std::move(onComplete));
    return _currentTween;
}

void PopupView::OnUpdate() { Object().SetPosition(GetCorrectPosition(_place)); }

void PopupView::Hide(std::function<void()> onComplete) {
    if (std::exchange(_isHiding, true)) return;
    _currentTween.Kill();
    _currentTween = Tween::Scale(Object(), {0, 0, 1}, TWEEN_TIME)
                        .Unscaled()
                        .TiedTo(Ref<const SceneObject>(Object()))
                        .OnComplete(std::move(onComplete));
}

Vec2 PopupView::GetCorrectPosition(Vec2 targetPosition) const {
    const Box screen = View::Current().WorldOnScreen(), own = UiRect::BoxOf(Object());
    const Vec2 scale = Object().Parent()->Scale();
    const Vec2 least = screen.min - own.min * scale, most = screen.max - own.max * scale;
    return {std::max(least.x, std::min(targetPosition.x, most.x)),
            std::max(least.y, std::min(targetPosition.y, most.y))};
}

// ---- all labels

SimplePool<PopupView>& PopupController::Pool() {
    if (!_popupPool) _popupPool.emplace([this]() -> PopupView& { return Instantiate(*_popupPrefab, &Object()); });
    return *_popupPool;
}

void PopupController::Show(const std::string& popupText, bool waitBeforeShow, Vec2 position,
                           std::function<void()> onShowComplete) {
    Hide();
    if (!_popupPrefab) return;
    if (waitBeforeShow && InputLock::Get().IsHeld()) {
        _whenInputIsFree = [=, this] { Show(popupText, waitBeforeShow, position, onShowComplete); };
        return;
    }
    PopupView& view = Pool().Pop();
    Tween growing = view.Show(popupText, position, std::move(onShowComplete));
    if (waitBeforeShow) growing.RealDelay(WAIT_TIME);
    _popupsUsed.push_back(view);
    _timer = Tween::After(this, LongestSeconds, [this] { Hide(); }).Unscaled();
}

void PopupController::StayUntilPress() {
    _timer.Kill();
    _staysUntilPress = true;
}

void PopupController::OnUpdate() {
    if (_whenInputIsFree && !InputLock::Get().IsHeld()) std::exchange(_whenInputIsFree, nullptr)();
    if (_staysUntilPress && Input::Get().WasPressed()) Hide();
}

void PopupController::Hide() {
    _timer.Kill();  // it was for the former one
    _whenInputIsFree = nullptr;
    _staysUntilPress = false;
    for (const Ref<PopupView>& view : std::exchange(_popupsUsed, {}))
        if (view) view->Hide([this, view] { Pool().Push(*view); });
}

REGISTER_COMPONENT(PopupView);
REGISTER_COMPONENT(PopupController);
