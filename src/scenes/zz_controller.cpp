#include "scenes/zz_controller.h"

#include "core/player_info.h"
#include "core/sound/audio_system.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/screen.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "interface/screen_layout.h"
#include "scenes/actions/executor.h"
#include "scenes/collectibles_puzzles_controller.h"
#include "scenes/notes/big_universal_note_controller.h"
#include "scenes/panel_back_button.h"

#include <algorithm>

// Not nothing: what is laid out in it before it has opened must know where it is.
constexpr float CLOSED_SIZE = 0.01f;

void ZZController::OnCreated() {
    if (!_wasInited) Init();
}

void ZZController::Init() {
    _wasInited = true;
    if (_gate) Object().SetPosition(_gate->Position());
    Object().SetLocalScale({CLOSED_SIZE, CLOSED_SIZE, CLOSED_SIZE});
    AddHintables(_actionsInZone);
    for (const auto& zone : _nestedZones)
        if (zone) zone->InitNestedZone(*this);
    CloseOnClick(BtnClose());
    Screen::Get().OnResized.Add(this, &ZZController::FollowScreen);
}

Image* ZZController::FaderImage() const { return _fader ? _fader->Get<Image>() : nullptr; }

// ---- opening and closing

void ZZController::OpenZone() {
    SetActiveZone(this);
    if (_fader) _fader->SetActive(true);
    _isClosing = false;
    _isTransitioning = true;
    if (!Object().IsActive()) {  // what remembers places as it wakes, as games do, lies as it will be played
        if (!_wasInited) Init();
        const Vec3 place = Object().LocalPosition(), size = Object().LocalScale();
        LieOpen();
        Object().SetActive(true);
        Object().SetLocalPosition(place);
        Object().SetLocalScale(size);
    }
    SetAlmostGone(false);
    if (_fader) CloseOnClick(_fader->Get<Button>());
    Animate(true);
}

void ZZController::CloseZone() {
    if (_isClosing) return;
    _isClosing = true;
    HoldInput();
    _isTransitioning = true;
    CloseActiveNote();
    HandleZoneSwitch();
    Animate(false);
}

// It leaves the row of buttons above it free, and the bar below. On a phone both lie beside the picture, and it is as
// high as the screen.
float ZZController::OpenSize() const {
    const SceneObject* parent = Object().Parent();
    if (parent && parent->GetInParents<ZZController>()) return 1;  // it lies upon that
    return ScreenLayout::IsWide() ? 1.22f : 0.93f * View::Current().Unit();
}

Vec2 ZZController::OpenPosition() const {
    constexpr Vec2 BelowButtons{0, -41};
    return ScreenLayout::IsWide() ? Vec2() : (_openPosition + BelowButtons) * View::Current().Unit();
}

void ZZController::LieOpen() {
    Object().SetLocalScale({OpenSize(), OpenSize(), 1});
    Object().SetPosition(OpenPosition());
}

void ZZController::FollowScreen() {
    if (!Object().IsActive() || _isTransitioning || _isClosing) return;
    LieOpen();
    if (NestedZoneController* nested = GetOpenedNestedZone()) nested->FollowScreen();  // this has carried it along
}

void ZZController::Animate(bool isOpening) {
    Executor::Repeat(isOpening ? _onPreOpen : _onPreClose);
    const Vec2 end = isOpening || !_gate ? OpenPosition() : Vec2(_gate->Position());
    if (AudioSystem::Instance)
        AudioSystem::Instance->PlayEffectSound(isOpening ? CommonSounds::zoom_in_zz : CommonSounds::zoom_out_zz);

    const float shown = isOpening ? 1 : 0;
    Sequence animation;
    animation.Insert(0, Tween::Scale(&Object(), isOpening ? OpenSize() : CLOSED_SIZE, TWEEN_DURATION));
    if (Image* image = FaderImage())
        animation.Insert(0, Tween::Fade(image, shown * TARGET_FADER_ALPHA, TWEEN_DURATION));
    if (auto* group = Object().Get<CanvasGroup>()) animation.Insert(0, Tween::Fade(group, shown, TWEEN_DURATION));
    animation.Insert(0, Tween::Jump(&Object(), end, JUMP_POWER, 1, TWEEN_DURATION));
    if (!isOpening) animation.InsertCallback(TWEEN_DURATION / 2, [this] { SetAlmostGone(true); });
    Transit(std::move(animation), [this, isOpening] { isOpening ? HasOpened() : HasClosed(); });
}

// Whoever presses by then means the place behind it.
void ZZController::SetAlmostGone(bool isAlmostGone) {
    _isAlmostGone = isAlmostGone;
    if (Image* image = FaderImage()) image->SetRaycastTarget(!isAlmostGone);
}

void ZZController::HasOpened() {
    FollowScreen();  // which may have changed on the way
    Executor::Repeat(_onOpen);
}

void ZZController::HasClosed() {
    if (_fader) _fader->SetActive(false);
    if (_gate && _actionsInZone.empty()) _gate->SetActive(false);
    Object().SetActive(false);
    if (NestedZoneController* nested = GetOpenedNestedZone()) nested->CloseAtOnce();
    Executor::Repeat(_onClose);
}

void ZZController::OnDisabled() {
    ZoneControllerBase::OnDisabled();
    _isClosing = false;
    _waitingForOther.End();
    if (ActiveZone() != this) return;
    SetActiveZone(nullptr);  // a step has hidden it while it was open
    if (_fader) _fader->SetActive(false);
    if (NestedZoneController* nested = GetOpenedNestedZone()) nested->CloseAtOnce();
}

void ZZController::SetActiveZone(const Ref<ZoneControllerBase>& zone) {
    if (PlayerInfo::Instance) PlayerInfo::Instance->SetActiveZone(zone);
}

void ZZController::HandleZoneSwitch() {
    ZoneControllerBase* active = ActiveZone();
    if (active && active != this)
        active->OpenZone();
    else
        SetActiveZone(nullptr);
}

// ---- what is done in it

void ZZController::RemoveActionFromList(SceneObject& action, bool forceRemove) {
    if ((action.Tag() != "Action" && !forceRemove) || !TakeOut(action)) return;
    for (const auto& zone : _nestedZones)
        if (zone) zone->RemoveActionFromList(action, forceRemove);
    if (DoesContainUndoneActions()) return;
    HandleGate();
    CloseAfterLastAction();
}

void ZZController::RemoveActionFromListInLoadingMode(SceneObject& action, bool forceRemove) {
    if ((action.Tag() != "Action" && !forceRemove) || !TakeOut(action)) return;
    CheckGateOnLoad();
}

// But not before it has opened, as the last event may be done at once, nor before the player has put away what is still
// to be read. Whoever presses as it goes by itself means the place.
void ZZController::CloseAfterLastAction() {
    if (!Object().IsActive()) return;
    const auto close = [this] {
        PanelBackButton::OnForestalled();
        CloseZone();
        SetAlmostGone(true);
    };
    const auto closeAfter = [this, close](BoundEvent<>& closed) {
        _waitingForOther = closed.Listen([this, close] {
            _waitingForOther.End();
            close();
        });
    };
    NestedZoneController* nested = GetOpenedNestedZone();
    if (PlayerInfo::Instance && PlayerInfo::Instance->ActiveNote)
        closeAfter(PlayerInfo::Instance->ActiveNote->OnClose());
    else if (nested && nested->IsTransitioning())
        closeAfter(nested->OnClose());
    else if (_isTransitioning && !_isClosing)
        closeAfter(_onOpen);
    else
        close();
}

// ---- the gate

void ZZController::CheckGateOnLoad() {
    std::erase_if(_actionsInZone, [](const Ref<SceneObject>& object) {
        const auto* find = object ? object->Get<CollectiblesPuzzlesController>() : nullptr;
        return find && !find->IsToBeFound();
    });
    if (!DoesContainUndoneActions()) HandleGate();
}

// With only notes left to read it can still be opened, but no longer draws the eye.
void ZZController::HandleGate() {
    if (!_gate) return;
    if (_actionsInZone.empty()) return _gate->SetActive(false);
    for (SceneObject* child : std::vector(_gate->Children())) child->SetActive(false);
}

// ---- zones in zones

Ref<ZoneControllerBase> ZZController::OnTop() {
    Ref<ZoneControllerBase> top = PlayerInfo::Instance ? PlayerInfo::Instance->ActiveZone() : nullptr;
    while (const auto* closeUp = dynamic_cast<const ZZController*>(top.Get())) {
        NestedZoneController* nested = closeUp->GetOpenedNestedZone();
        if (!nested) break;
        top = nested;
    }
    return top;
}

NestedZoneController* ZZController::GetOpenedNestedZone() const {
    const auto isOpen = [](const Ref<NestedZoneController>& zone) { return zone && zone->Object().IsActive(); };
    const auto open = std::find_if(_nestedZones.begin(), _nestedZones.end(), isOpen);
    return open == _nestedZones.end() ? nullptr : open->Get();
}

void NestedZoneController::InitNestedZone(ZZController& mainZone) {
    _mainZone = mainZone;
    if (!_wasInited) Init();
}

void NestedZoneController::OpenZone() {
    if (Gate()) Object().SetPosition(Gate()->Position());
    ZZController::OpenZone();
}

void NestedZoneController::CloseAtOnce() {
    if (NestedZoneController* nested = GetOpenedNestedZone()) nested->CloseAtOnce();
    if (_fader) _fader->SetActive(false);
    Object().SetActive(false);
    Object().SetLocalScale({CLOSED_SIZE, CLOSED_SIZE, CLOSED_SIZE});
}

ZZController* NestedZoneController::MainZone() {
    if (!_mainZone && Object().Parent())
        _mainZone = Object().Parent()->GetInParents<ZZController>(Search::WithInactive);
    return _mainZone.Get();
}

bool NestedZoneController::IsZoneAvailable() {
    ZZController* main = MainZone();
    if (!main || !Gate() || !Gate()->IsActive()) return false;
    if (auto* nested = dynamic_cast<NestedZoneController*>(main)) return nested->IsZoneAvailable();
    return main->Gate() && main->Gate()->IsActiveInHierarchy();
}

SceneObject* NestedZoneController::GetTheNearestAvailableGate() {
    ZZController* main = MainZone();
    auto* nested = dynamic_cast<NestedZoneController*>(main);
    if (nested && !nested->Object().IsActiveInHierarchy()) return nested->GetTheNearestAvailableGate();
    return !main || nested || ActiveZone() == main ? Gate() : main->Gate();
}

REGISTER_COMPONENT(ZZController);
REGISTER_COMPONENT(NestedZoneController);
