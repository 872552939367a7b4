#include "engine/input/unanswered_presses.h"

#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/ui/selectable.h"

#include <algorithm>
#include <ranges>

namespace {

// Whose part it is. Nobody if that has gone, too.
SceneObject* OwnerOf(SceneObject& part) {
    for (SceneObject* object = &part; object; object = object->Parent())
        for (const Component* component : object->Components())
            if (HasAny<IPointerDown, IPointerClick>(*component))
                return component->IsActiveAndEnabled() ? object : nullptr;
    return nullptr;
}

// What was changed for it couldn't answer before.
bool HasTakenItsPlace(const SceneObject& present, const SceneObject& former) {
    constexpr float OneThing = 40;  // between the middles of its areas
    const bool isNear = (Vec2(former.Position()) - Vec2(present.Position())).Length() < OneThing;
    return !former.IsActive() && &present.GetScene() == &former.GetScene() && isNear;
}

// One more at the same place means what lies there by then, and so does one where nothing lay. Of a piece only a light
// may have gone out.
SceneObject* MeaningOnBoard(const UnansweredPress& press, const UnansweredPresses::Filter& isOnBoard) {
    if (press.isOneMore && press.before && !isOnBoard(*press.before)) return nullptr;  // it clicked that away
    const auto isMeant = [&isOnBoard](SceneObject* hit) { return Pointer::IsHeard(hit) && isOnBoard(*hit); };
    SceneObject* const present = Pointer::Get().HitAt(press.place);
    const bool isAgain = Pointer::Get().HasLastHeardAt(press.place);
    if (isAgain && isMeant(present)) return present;
    SceneObject* hit = press.hit.Get();
    if (hit && !hit->IsActiveInHierarchy())
        hit = OwnerOf(*hit);
    else if (!Pointer::IsHeard(hit))
        hit = present;
    return hit && isOnBoard(*hit) ? hit : nullptr;
}

bool IsNewerHeld(const UnansweredPress& press) { return press.end && Input::Get().IsHeld(); }

// Something has come over the whole picture since, and is to be pressed itself. What a button opened below it now might
// stop the time for both, and neither could be closed.
bool IsCoveredButton(const SceneObject& thing, Vec2 place) {
    SceneObject* present = Pointer::Get().HitAt(place);
    return thing.GetInParents<Selectable>() && present && !present->IsWithin(thing) && Pointer::IsHeard(present) &&
           Pointer::Get().FillsPicture(*present);
}

// A thing that waits for the next press to tell where it is to go.
bool IsToBeSent(const UnansweredPress& press) {
    const auto* thing = press.hit ? press.hit->GetInParents<ISentByNextPress>() : nullptr;
    return thing && thing->IsSentByNextPress() && !press.IsDrag();
}

}  // namespace

bool UnansweredPress::IsDrag() const { return end && Pointer::IsDrag(place, *end); }

// ---- what is pressed

void UnansweredPresses::Begin(SceneObject* hit, Vec2 place, bool isSecondHalf, bool isAnswered) {
    SceneObject* before = _last.isOneMore ? _last.before.Get() : _last.hit.Get();
    const bool hasHandStayed = !_last.IsDrag() && Pointer::IsSamePlace(place, _last.place);
    const bool isOneMore = hasHandStayed && before && before != hit;
    _last = {.hit = hit,
             .before = before,
             .place = place,
             .time = Clock::Get().Now(),
             .isSecondHalf = isSecondHalf,
             .isOneMore = isOneMore};
    _pressedAt = Input::Get().ScreenPosition();
    const bool isAllFree = !InputLock::Get().IsHeld();
    if (isAnswered && isAllFree) Forget();
    if (isAnswered || isAllFree) return;
    Keep(_last);
    _last.number = _count;
}

void UnansweredPresses::Keep(const UnansweredPress& press) {
    constexpr std::size_t Patience = 8;
    if (_waiting.size() == Patience) _waiting.erase(_waiting.begin());
    _waiting.push_back(press);
    _waiting.back().number = ++_count;
}

void UnansweredPresses::End(Vec2 place) {
    _last.end = HasHandMoved() ? place : _last.place;
    if (_waiting.empty() || _waiting.back().end) return;
    UnansweredPress& press = _waiting.back();
    press.end = HasHandMoved() ? place : press.place;
    if (press.IsDrag()) press.time = Clock::Get().Now();
}

// The picture may have moved under a hand that rests.
bool UnansweredPresses::HasHandMoved() const {
    const Input& input = Input::Get();
    return Pointer::IsDrag(input.ToWorld(_pressedAt), input.Position());
}

bool UnansweredPresses::IsLedAway() const {
    constexpr float FingersWidth = 23;  // in the world, some 2 mm on a phone
    const Input& input = Input::Get();
    return (input.Position() - input.ToWorld(_pressedAt)).Length() > FingersWidth;
}

void UnansweredPresses::PutOff() {
    _last.time = Clock::Get().Now();
    Keep(_last);
    if (!Input::Get().IsHeld()) End(Input::Get().Position());
}

void UnansweredPresses::PassOn(const SceneObject& cover, bool isMeantBehind) {
    const bool wentToCover = _last.hit && _last.hit->IsWithin(cover);  // and not to what lies above it
    if (!wentToCover) return;
    const bool isWaiting = !_waiting.empty() && !_waiting.back().end;
    if (isWaiting) _waiting.pop_back();
    if (!isMeantBehind) return;

    const auto isBehind = [&cover](const SceneObject& hit) { return !hit.IsWithin(cover); };
    SceneObject* behind = Pointer::Get().HitAt(_last.place, isBehind);
    const bool hasMissedIt = !_waiting.empty() && _waiting.back().hit == behind;
    if (_last.isOneMore && !hasMissedIt && !(behind && _last.before && HasTakenItsPlace(*behind, *_last.before)))
        return;
    const bool isAimedAt = Pointer::IsHeard(behind) && !Pointer::Get().FillsPicture(*behind);
    const bool isStillPlayed = InputLock::Get().IsHeld();  // a door may be just opening there
    if (isAimedAt || isStillPlayed)
        Keep({.hit = behind, .before = _last.before, .place = _last.place, .time = Clock::Get().Now()});
}

void UnansweredPresses::ForgetPresent() {
    if (!_waiting.empty() && _waiting.back().number == _last.number) _waiting.pop_back();
}

void UnansweredPresses::Excuse(float seconds) {
    for (UnansweredPress& press : _waiting) press.time += seconds;
}

// ---- who answers

std::vector<UnansweredPress> UnansweredPresses::LastTwo() const {
    std::vector<UnansweredPress> last;
    for (const UnansweredPress& press : _waiting) {
        if (press.isOneMore || press.isSecondHalf) continue;
        const bool isToBeSent = !last.empty() && IsToBeSent(last.back());
        if (isToBeSent && !IsToBeSent(press)) {
            last.back().end = press.place;
            last.back().time = press.time;
            last.back().number = press.number;
            continue;
        }
        const bool isRepeated = !last.empty() && Pointer::IsSamePlace(last.back().place, press.place);
        if (isRepeated || isToBeSent) last.pop_back();
        last.push_back(press);
    }
    if (last.size() > 2) last.erase(last.begin(), last.end() - 2);
    return last;
}

std::optional<UnansweredPress> UnansweredPresses::Last() const {
    const auto last = LastTwo();
    return last.empty() ? std::nullopt : std::optional(last.back());
}

// Who lies around a board, as a place does, would leave out all but the last two.
void UnansweredPresses::TakeUp(double seconds, const Meaning& meaning) {
    if (Clock::Get().Frame() <= _leftToBoardIn + 1) return;
    for (const UnansweredPress& press : LastTwo()) {
        if (Clock::Get().Now() - press.time > seconds) continue;
        if (Answer(press, meaning ? meaning(press) : press.hit.Get())) return;
    }
}

// The move before it may take its time.
void UnansweredPresses::TakeUpEach(double seconds, const Filter& isOnBoard) {
    for (const UnansweredPress& press : _waiting) {
        const bool isFollowing = press.time < _takenUp;
        const double age = Clock::Get().Now() - std::max(press.time, _takenUp);
        if (age > (isFollowing ? 3 * seconds : seconds)) continue;
        if (IsNewerHeld(press)) {  // and would come before it
            if (MeaningOnBoard(press, isOnBoard)) _leftToBoardIn = Clock::Get().Frame();
            return;
        }
        if (Answer(press, MeaningOnBoard(press, isOnBoard))) return;
    }
}

std::optional<Vec2> UnansweredPresses::PressedNow() const {
    if (Input::Get().WasPressed()) return Input::Get().Position();
    return Clock::Get().Frame() == _answeredIn + 1 ? std::optional(_last.place) : std::nullopt;
}

// As if it came only now. If it has become a drag, all of it is repeated.
bool UnansweredPresses::Answer(const UnansweredPress& press, SceneObject* hit) {
    Input& input = Input::Get();
    Pointer& pointer = Pointer::Get();
    if (!hit || !pointer.IsFree(hit) || IsNewerHeld(press)) return false;
    _last = press;
    _last.hit = hit;
    _last.isOneMore = false;
    _takenUp = Clock::Get().Now();
    std::erase_if(_waiting, [this](const UnansweredPress& one) { return one.number <= _last.number; });

    const auto isIt = [hit](const SceneObject& object) { return object.IsWithin(*hit); };
    const Vec2 place = pointer.HitAt(_last.place, isIt) ? _last.place : Vec2(hit->Position());  // it may have moved on
    const Vec2 end = _last.end.value_or(HasHandMoved() ? input.Position() : _last.place);
    if (!pointer.HitAt(place, isIt) || IsCoveredButton(*hit, place)) return true;  // nobody may press it any more
    if (!Pointer::IsDrag(_last.place, end)) {
        _answeredIn = Clock::Get().Frame();
        pointer.Answer(_last);
    } else if (const SceneObject* topmost = pointer.HitAt(place); topmost && topmost->IsWithin(*hit))
        input.RepeatDrag(input.ToScreen(place), input.ToScreen(end));
    return true;
}
