#include "interface/secret_room_slot_controller.h"

#include "core/sound/audio_system.h"
#include "engine/base/clock.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/ui_rect.h"
#include "interface/bonus_room_door.h"
#include "interface/dialogue_events.h"
#include "interface/interface_controller.h"

namespace {

constexpr float SlotSpeed = 600, RollSpeed = 90, WaitSeconds = 2;
constexpr int Tens = 0, Ones = 1;

void SetLocalX(SceneObject& object, float x) { object.SetLocalPosition({x, object.LocalPosition().y, 0}); }
void SetLocalY(const Ref<Text>& text, float y) {
    text->Object().SetLocalPosition({text->Object().LocalPosition().x, y, 0});
}

}  // namespace

// ---- life

void SecretRoomSlotController::Init() {
    _distanceY = _maskTransform->Size().y;
    _hideDestinationX = Object().LocalPosition().x;
    _showDestinationX = _hideDestinationX - _rectTransform->Size().x;
    for (const int i : {Tens, Ones}) {
        _counterStartPositions[i] = _counters[i]->Object().LocalPosition().y;
        _sliderStartPositions[i] = _counterSliders[i]->Object().LocalPosition().y;
    }
    Object().SetActive(false);
}

void SecretRoomSlotController::OnEnabled() {
    DialogueEvents::OnDialogueStart.Add(this, &SecretRoomSlotController::SetDeaf);
    DialogueEvents::OnDialogueFinish.Add(this, &SecretRoomSlotController::SetOpen);
    Object().Need<CanvasGroup>().SetBlocksRaycasts(!DialogueEvents::IsDialogueActive());  // one may have ended since
}

void SecretRoomSlotController::OnDisabled() {
    _quiet.reset();
    DialogueEvents::OnDialogueStart.Remove(this, &SecretRoomSlotController::SetDeaf);
    DialogueEvents::OnDialogueFinish.Remove(this, &SecretRoomSlotController::SetOpen);
}

void SecretRoomSlotController::SetDeaf() { Object().Need<CanvasGroup>().SetBlocksRaycasts(false); }
void SecretRoomSlotController::SetOpen() { Object().Need<CanvasGroup>().SetBlocksRaycasts(true); }

// ---- a piece was found

void SecretRoomSlotController::ShowSlot(int oldNumber) {
    Object().SetActive(true);
    _countUps.push_back(oldNumber);
    if (_stage == Stage::Counting) return;
    StopAllRoutines();
    PutBack(Ones);
    PutBack(Tens);
    _counters[Ones]->SetText(std::to_string(oldNumber % 10));
    _counters[Tens]->SetText(std::to_string(oldNumber / 10));
    StartRoutine(Stages());
}

Routine SecretRoomSlotController::Stages() {
    _stage = Stage::Counting;
    _quiet = InterfaceController::KeepQuiet();
    co_await Show(true);
    while (!_countUps.empty()) {
        const int oldNumber = _countUps.front();
        _countUps.pop_front();
        co_await IncrementCounter(oldNumber);
    }
    _quiet.reset();  // another find is told of beside it
    _stage = Stage::Waiting;
    co_await Seconds(WaitSeconds);
    co_await Until{[this] { return !_isPointerOn; }};
    _stage = Stage::Leaving;
    co_await Show(false);
    HideImmediately();
}

Routine SecretRoomSlotController::Show(bool toShow) {
    AudioSystem::PlayEffectSound(toShow ? CommonSounds::achievement_show : CommonSounds::achievement_hide);
    const float to = toShow ? _showDestinationX : _hideDestinationX, way = toShow ? -1 : 1;
    for (float x = Object().LocalPosition().x; (to - x) * way > 0; co_await NextFrame()) {
        x += way * SlotSpeed * Clock::Get().Delta();
        SetLocalX(Object(), toShow ? std::max(x, to) : std::min(x, to));
        const float shown = (_hideDestinationX - Object().LocalPosition().x) / _rectTransform->Size().x;
        Object().Need<CanvasGroup>().SetAlpha(shown * shown);  // it comes from where buttons lie
    }
}

void SecretRoomSlotController::HideImmediately() {
    StopAllRoutines();
    _countUps.clear();
    _stage = Stage::Hidden;
    _isPointerOn = false;
    SetLocalX(Object(), _hideDestinationX);
    Object().SetActive(false);
}

// ---- the counter

int SecretRoomSlotController::CalculateNewNumbers(int oldNumber) {
    _counterSliders[Ones]->SetText(std::to_string((oldNumber + 1) % 10));
    if (oldNumber % 10 != 9) return 1;
    _counterSliders[Tens]->SetText(std::to_string(oldNumber / 10 + 1));
    return 2;
}

Routine SecretRoomSlotController::IncrementCounter(int oldNumber) {
    if (CalculateNewNumbers(oldNumber) == 2) StartRoutine(MoveCounter(Tens));
    co_await MoveCounter(Ones);
}

Routine SecretRoomSlotController::MoveCounter(int i) {
    AudioSystem::PlayEffectSound(CommonSounds::puzzle_slot_change_number);
    for (float way = 0; way < _distanceY; co_await NextFrame()) {
        way = std::min(way + RollSpeed * Clock::Get().Delta(), _distanceY);
        SetLocalY(_counters[i], _counterStartPositions[i] + way);
        SetLocalY(_counterSliders[i], _sliderStartPositions[i] + way);
    }
    _counters[i]->SetText(_counterSliders[i]->GetText());
    PutBack(i);
}

void SecretRoomSlotController::PutBack(int counterIndex) {
    SetLocalY(_counters[counterIndex], _counterStartPositions[counterIndex]);
    SetLocalY(_counterSliders[counterIndex], _sliderStartPositions[counterIndex]);
}

// ---- the pointer

void SecretRoomSlotController::OnPointerEnter(const PointerEvent&) {
    _isPointerOn = true;
    if (_stage != Stage::Leaving) return;
    StopAllRoutines();
    StartRoutine(Stages());
}

void SecretRoomSlotController::OnPointerDown(const PointerEvent&) {
    _isPointerOn = false;  // it needn't stay where it has led to
    BonusRoomDoor::Open(BONUSROOMMODE::SECRETROOM);
}

// Who is where it leads looks at the picture below it.
bool SecretRoomSlotController::TakesHit(Vec2 place) const {
    return !IsMeantForWhatLiesBelow(place) && !BonusRoomDoor::IsHere(BONUSROOMMODE::SECRETROOM);
}

REGISTER_COMPONENT(SecretRoomSlotController);
