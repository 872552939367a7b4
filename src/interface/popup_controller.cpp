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
    _area.reset();
    OnUpdate();
    Object().SetLocalScale({0, 0, 1});
    _currentTween = Tween::Scale(Object(), {1, 1, 1}, TWEEN_TIME).Unscaled().TiedTo(Ref<const SceneObject>(Object()));
    if (onComplete) _currentTween.OnComplete(std::move(onComplete));
    return _currentTween;
}

void PopupView::KeepOff(const Box& area) {
    _area = area;
    OnUpdate();
}

void PopupView::OnUpdate() { Object().SetPosition(_area ? Beside(*_area) : GetCorrectPosition(_place)); }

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

// On the side where it comes nearest to its place, of those that have room for it.
Vec2 PopupView::Beside(const Box& area) const {
    constexpr float Gap = 22;  // panels have frames
    const Vec2 scale = Object().Parent()->Scale();
    const Box own{UiRect::BoxOf(Object()).min * scale, UiRect::BoxOf(Object()).max * scale};
    const Vec2 middle = _place - own.Middle();
    std::optional<Vec2> nearest;
    for (const Vec2 side :
         {Vec2{area.max.x + Gap - own.min.x, middle.y}, Vec2{area.min.x - Gap - own.max.x, middle.y},
          Vec2{middle.x, area.max.y + Gap - own.min.y}, Vec2{middle.x, area.min.y - Gap - own.max.y}}) {
        const Vec2 seen = GetCorrectPosition(side);
        const bool isFree = !area.Overlaps({seen + own.min, seen + own.max});
        if (isFree && (!nearest || (seen - middle).Length() < (*nearest - middle).Length())) nearest = seen;
    }
    return nearest.value_or(GetCorrectPosition(_place));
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

void PopupController::ShowBeside(const std::string& popupText, const Box& area, Vec2 about) {
    Show(popupText, false, about, {});
    if (_popupsUsed.empty()) return;
    _popupsUsed.back()->KeepOff(area);
    StayUntilPress();
    _isNew = true;  // by the press that is still being told of
}

void PopupController::StayUntilPress() {
    _timer.Kill();
    _staysUntilPress = true;
}

void PopupController::OnUpdate() {
    if (_whenInputIsFree && !InputLock::Get().IsHeld()) {
        const auto show = std::exchange(_whenInputIsFree, nullptr);
        if (Input::Get().IsPointing()) show();  // and no finger that has gone
    }
    if (_staysUntilPress && Input::Get().WasPressed() && !_isNew) Hide();
    _isNew = false;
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
