#include "scenes/notes/big_universal_note_controller.h"

#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "interface/big_notes_backscreen_controller.h"
#include "interface/interface_controller.h"
#include "interface/pointer_enter_handler.h"
#include "scenes/actions/executor.h"
#include "scenes/effects/option_effects.h"
#include "scenes/notes/small_universal_note_controller.h"
#include "scenes/zz_controller.h"

#include <algorithm>

void BigUniversalNoteController::Init() {
    if (_wasInited) return;
    _wasInited = true;
    _placeName = PlaceName();
    _initialParent = Object().Parent();
    _ownPlace = Object().LocalPosition();
    _ownScale = Object().LocalScale();
    _parentZone = Object().GetInParents<ZoneControllerBase>(Search::WithInactive);
    _noteType = !_parentZone                                     ? NoteType::OnLocation
                : dynamic_cast<ZZController*>(_parentZone.Get()) ? NoteType::InZZ
                                                                 : NoteType::InInvZone;
    Object().SetActive(false);  // an author may have left it lying open
}

BigNotesBackscreenController* BigUniversalNoteController::GetInterfaceBackScreen() const {
    return InterfaceController::NotesBackScreen();
}

const std::string& BigUniversalNoteController::PlaceName() const {
    const SceneObject* parent = Object().Parent();
    if (_placeName.empty())
        _placeName = parent ? PlayerInfo::GetEventObjectSaveDestination(*parent) : Object().GetScene().Name();
    return _placeName;
}

// ---- opening

void BigUniversalNoteController::ChangeBigNoteState(bool toOpen, std::function<void()> onComplete) {
    HoldInput();
    Ref<BigUniversalNoteController>& active = PlayerInfo::Instance->ActiveNote;
    if (toOpen) {
        active = this;
        _paper.emplace();
        PrepareForOpening();
        Executor::Repeat(_onPreOpen);
    } else {
        ReplaceSmallNote();
        if (active == this) active = nullptr;
        _paper.reset();
        if (_noteBackScreen) _noteBackScreen->LetPressesThrough();
        Executor::Repeat(_onPreClose);
    }
    Transit(toOpen, [this, toOpen, onComplete = std::move(onComplete)] {
        if (toOpen) {
            Executor::Repeat(_onOpen);
            ExecuteStepsAfterReading();
        } else {
            HandleOperationsAfterClosing();
            Executor::Repeat(_onClose);
            _wasRead = true;
        }
        if (onComplete) onComplete();
    });
    // After it, so that the note has left the backscreen when that goes.
    if (!toOpen && _noteBackScreen && _noteBackScreen->Fades()) _noteBackScreen->Disappear(_noteType == NoteType::InZZ);
}

void BigUniversalNoteController::PrepareForOpening() {
    if (_parentZone) _parentZone->OnClose().Add(this, &BigUniversalNoteController::HandleOperationsAfterClosing);
    if (_isMultipage) PreparePages();
    LayOnBackscreen();
    const bool isShownInOwnWay = AddCustomShowAnimation();
    Object().SetLocalPosition(isShownInOwnWay ? _ownPlace : Vec3{0, 0, 0});
    Object().SetLocalScale(isShownInOwnWay ? _ownScale : Vec3{1, 1, 1});
    if (!isShownInOwnWay && _smallNote) {
        Object().SetPosition(_smallNote->Object().Position());
        Object().SetLocalScale({0, 0, 0});
    }
    Object().SetActive(true);
    ShowWhetherItIsTakenNext();
}

void BigUniversalNoteController::PreparePages() {
    if (!HasPages()) return Report::Warning("BigNote pages array is empty or contains only 1 element.");
    BeginWithPage(0);
    for (const BigUniversalNotePage& page : _pages)
        if (page.PageCanvas) page.PageCanvas->Object().SetActive(false);
    const Ref<CanvasGroup>& first = _pages.front().PageCanvas;  // which may come again later
    if (!first) return;
    first->SetAlpha(1);
    first->Object().SetActive(true);
}

// In a close-up of the place a copy of the backscreen lies over the close-up alone: its way out stays in reach.
void BigUniversalNoteController::LayOnBackscreen() {
    _noteBackScreen = GetInterfaceBackScreen();
    if (!_noteBackScreen) return;
    if (_noteType == NoteType::InZZ) {
        const Ref<ZoneControllerBase> open = ZZController::OnTop();
        SceneObject& zone = (open ? open : _parentZone)->Object();
        SceneObject& copy = Instantiate(_noteBackScreen->Object(), &zone);
        copy.SetLocalPosition({0, 0, 0});
        _noteBackScreen = copy.Get<BigNotesBackscreenController>();
        _noteBackScreen->Init();
        Object().SetParent(&zone, Keep::LocalPlace);
        Object().SetAsLastSibling();
    } else {
        Object().SetParent(&_noteBackScreen->Object(), Keep::LocalPlace);
        _noteBackScreen->CurrentOpenFullscreenNote = this;
    }
    if (Button* button = _noteBackScreen->Button()) {
        button->OnClick.Clear();
        button->OnClick.Add(this, &BigUniversalNoteController::ChooseActionForNote);
    }
    _noteBackScreen->Appear();
}

void BigUniversalNoteController::PerformStandardTransition(bool toShow, std::function<void()> onComplete) {
    PlaySound(toShow);
    const Vec3 place = !toShow && _smallNote ? PlaceAt(_smallNote->Object(), Object()) : Vec3();
    const Vec3 scale = toShow ? Vec3{1, 1, 1} : Vec3{0, 0, 0};
    Travel(Object(), place, scale, TWEEN_DURATION).TiedTo(Ref<const SceneObject>(Object())).OnComplete(onComplete);
}

// ---- while it is read

void BigUniversalNoteController::ExecuteStepsAfterReading() {
    if (!_stepsOnEachOpen.empty()) StartRoutine(WaitAndExecuteStepsOnEachOpen(_stepsOnEachOpen, _waitTimeBeforeBbt));
    if (HasPages()) StartPageSteps();
}

void BigUniversalNoteController::StartPageSteps() {
    const BigUniversalNotePage& page = _pages[CurrentPage()];
    if (!page.StepsOnEachPageOpen.empty())
        _pagesStepsRoutine =
            StartRoutine(WaitAndExecuteStepsOnEachOpen(page.StepsOnEachPageOpen, page.WaitTimeBeforeBbt));
}

// The player reads first, before anything is said about it.
Routine BigUniversalNoteController::WaitAndExecuteStepsOnEachOpen(StepList steps, float waitTimeBeforeBbt) {
    if (steps.front().Steptype == STEPTYPE::SHOWBBT) co_await Seconds(waitTimeBeforeBbt);
    Executor::Repeat(std::move(steps));
}

void BigUniversalNoteController::ChooseActionForNote() {
    if (IsInTransition()) return;
    if (!IsOnLastPage()) {
        TurnTo(1);
    } else if (_convertToGetAfterReading) {
        GetBigNoteToInventory();
    } else {
        CloseNote();
    }
}

void BigUniversalNoteController::TurnBack() {
    if (!IsInTransition()) TurnTo(-1);
}

void BigUniversalNoteController::TurnTo(int by) {
    _pagesStepsRoutine.Stop();
    TurnPages(by, _disablePagesTurnSound);
}

Sequence BigUniversalNoteController::SwapPages(int from, int to) {
    const Ref<CanvasGroup> before = _pages[from].PageCanvas, after = _pages[to].PageCanvas;
    Sequence swap;
    if (before) {
        swap.Insert(0, Tween::Fade(before, 0, TURN_PAGE_DURATION));
        swap.InsertCallback(TURN_PAGE_DURATION, [before] {
            if (before) before->Object().SetActive(false);
        });
    }
    if (after) {
        after->SetAlpha(0);
        after->Object().SetActive(true);
        swap.Insert(0, Tween::Fade(after, 1, TURN_PAGE_DURATION));
    }
    return swap;
}

void BigUniversalNoteController::OnPageTurned() {
    StartPageSteps();
    ShowWhetherItIsTakenNext();
}

void BigUniversalNoteController::ShowWhetherItIsTakenNext() {
    if (PointerEnterHandler* hover = _noteBackScreen ? _noteBackScreen->PointerEnterHandler() : nullptr)
        hover->SetCursorType(PointerAboveIt());
    if (auto* sparkles = Object().Get<GetEventParticles>()) sparkles->SetEnabled(IsTakenNext());
}

void BigUniversalNoteController::OnPointerEnter(const PointerEvent&) {
    if (CursorManager::Instance) CursorManager::Instance->ShowCursor(PointerAboveIt(), false);
}

void BigUniversalNoteController::OnPointerExit(const PointerEvent&) {
    if (CursorManager::Instance) CursorManager::Instance->ShowCursor(CURSORTYPE::DEFAULT, false);
}

// ---- closing

void BigUniversalNoteController::CloseNote() {
    if (IsInTransition() || !Object().IsActiveInHierarchy()) return;
    StopAllRoutines();
    const Ref<SmallUniversalNoteController> replacement =
        _smallNote ? _smallNote->ReplaceSmallNoteAfterFirstRead() : nullptr;
    const Ref<SmallUniversalNoteController>& next = replacement ? replacement : _smallNote;
    if (AddCustomHideAnimation() || (next && next->AddCustomShowAnimation())) {
        _setSmallNoteActiveOnDisable = replacement.Get() != nullptr;
        ChangeBigNoteState(false, [this] { ShowSmallNote(); });
    } else {
        ChangeBigNoteState(false);
        ShowSmallNote();
    }
}

void BigUniversalNoteController::ReplaceSmallNote() {
    const Ref<SmallUniversalNoteController> read = _smallNote;
    if (!read || !read->ReplaceSmallNoteAfterFirstRead()) return;
    _smallNote = read->ReplaceSmallNoteAfterFirstRead();
    read->SaveRemovement();
}

void BigUniversalNoteController::ShowSmallNote() {
    _setSmallNoteActiveOnDisable = false;
    if (!_smallNote) return;
    _smallNote->Object().SetActive(true);
    _smallNote->ChangeSmallNoteState(true);
    if (const auto zone = PlayerInfo::Instance->ActiveZone()) zone->UpdatePlusActivity();
}

void BigUniversalNoteController::HandleOperationsAfterClosing() {
    if (_parentZone) _parentZone->OnClose().Remove(this, &BigUniversalNoteController::HandleOperationsAfterClosing);
    Object().SetActive(false);
    Object().SetParent(_initialParent.Get(), Keep::LocalPlace);
    if (!_initialParent && _smallNote)
        World::Get().MoveToScene(Object(), _smallNote->Object().GetScene());  // where it can be read again
    else if (!_initialParent)
        World::Get().Destroy(Object());
    RemoveBackscreen();
}

void BigUniversalNoteController::RemoveBackscreen() {
    if (!_noteBackScreen) return;
    if (_noteBackScreen->CurrentOpenFullscreenNote == this) _noteBackScreen->CurrentOpenFullscreenNote = nullptr;
    _noteBackScreen->Disappear(_noteType == NoteType::InZZ);
    _noteBackScreen = nullptr;
}

// It isn't the open note any more when its close-up, with nothing left in it, closes.
void BigUniversalNoteController::GetBigNoteToInventory() {
    _isInTransition = true;  // presses mean nothing to it from now on
    Forget();
    if (_parentZone) _parentZone->OnClose().Remove(this, &BigUniversalNoteController::HandleOperationsAfterClosing);
    if (_noteType != NoteType::InZZ && _noteBackScreen) {
        const SceneObject& backscreen = _noteBackScreen->Object();
        Object().SetParent(backscreen.Parent());
        Object().SetSiblingIndex(backscreen.SiblingIndex() + 1);
    }
    RemoveBackscreen();
    if (_smallNote) _smallNote->SaveRemovement();
    if (!_onNoteGetAction) {
        Report::Warning(Object().Path() + " is to be taken after reading, but nothing says what it gives");
        return HandleOperationsAfterClosing();
    }
    _onNoteGetAction->SwitchOn();  // it may lie on the small note
}

// ---- leaving it

void BigUniversalNoteController::OnEnabled() {
    CameUp();
    PlayerInfo::OnCloseAllOpen.Add(this, &BigUniversalNoteController::LeaveAtOnce);
}

void BigUniversalNoteController::OnDisabled() {
    HasGone();
    PlayerInfo::OnCloseAllOpen.Remove(this, &BigUniversalNoteController::LeaveAtOnce);
    NotePart::OnDisabled();
    Forget();
    if (std::exchange(_setSmallNoteActiveOnDisable, false) && _smallNote) _smallNote->Object().SetActive(true);
}

void BigUniversalNoteController::Forget() {
    _paper.reset();
    if (PlayerInfo::Instance && PlayerInfo::Instance->ActiveNote == this) PlayerInfo::Instance->ActiveNote = nullptr;
}

// What lies open has been read, also if the player goes elsewhere instead of closing it.
void BigUniversalNoteController::LeaveAtOnce() {
    const bool isOpen = PlayerInfo::Instance->ActiveNote == this;
    if (isOpen && _smallNote && _smallNote->ReplaceSmallNoteAfterFirstRead())
        PlayerInfo::Instance->SetEventDone(_smallNote->Object());
    HandleOperationsAfterClosing();
}

bool BigUniversalNoteController::CanBeClosed() const { return !IsInTransition() && !InputLock::Get().IsHeld(); }

// ---- what there is left to do with it

bool BigUniversalNoteController::HasActions() const {
    return _convertToGetAfterReading || std::ranges::any_of(_containedGetEvents, CanBeTaken) ||
           DoesHaveUndoneActionsInBoundEvents(BoundEvents(), true, _wasRead);
}

bool BigUniversalNoteController::IsStillToGive() const {
    return _convertToGetAfterReading && _onNoteGetAction && HasSaveAction(_onNoteGetAction->ActionSteps()) &&
           !_onNoteGetAction->IsDone();
}

SceneObject* BigUniversalNoteController::GetHint(bool& isResetHint) {
    isResetHint = false;
    const auto first = std::ranges::find_if(_containedGetEvents, CanBeTaken);
    if (first != _containedGetEvents.end()) {
        isResetHint = (*first)->IsActiveInHierarchy();  // it may lie on another page
        return isResetHint ? first->Get() : &Object();
    }
    if (_convertToGetAfterReading) {
        isResetHint = IsOnLastPage();
        return &Object();
    }
    if (DoesHaveUndoneActionsInBoundEvents({&_onPreClose, &_onClose}, true, _wasRead)) return &Object();
    Report::Warning("Big note doesn't have available actions!");
    return nullptr;
}

bool BigUniversalNoteController::CanBeTaken(const Ref<SceneObject>& getEvent) {
    if (!getEvent || !getEvent->IsActive()) return false;
    const auto* group = getEvent->Get<CanvasGroup>();
    return !group || group->BlocksRaycasts();
}

// What lies there since it was read doesn't ask for another reading.
bool BigUniversalNoteController::DoesHaveUndoneActionsInBoundEvents(const std::vector<const BoundEvent<>*>& events,
                                                                    bool shoulEventCompletionBeChecked, bool wasRead) {
    for (const BoundEvent<>* event : events)
        for (const BoundCall& call : event->Calls()) {
            const SceneObject* object = call.Object();
            const bool isAction = object && object->Tag() == "Action" &&
                                  (dynamic_cast<const SceneObject*>(call.target.Get()) ||
                                   dynamic_cast<const ActionList*>(call.target.Get()));
            const bool isDone = isAction && shoulEventCompletionBeChecked && PlayerInfo::IsEventDone(*object);
            if (isAction && !isDone && !(wasRead && object->IsActive())) return true;
        }
    return false;
}

// ---- for bound events and animations

void BigUniversalNoteController::SetXPosition(float x) {
    Object().SetLocalPosition({x, Object().LocalPosition().y, 0});
}

void BigUniversalNoteController::SetYPosition(float y) {
    Object().SetLocalPosition({Object().LocalPosition().x, y, 0});
}

void BigUniversalNoteController::SetScale(float scale) { Object().SetLocalScale({scale, scale, scale}); }

REGISTER_COMPONENT(BigUniversalNoteController);
