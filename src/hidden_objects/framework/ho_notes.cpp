#include "hidden_objects/framework/ho_notes.h"

#include "core/player_info.h"
#include "engine/base/report.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/input/input_lock.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_miss_clicks.h"
#include "interface/interface_controller.h"
#include "scenes/actions/on_click_event.h"
#include "scenes/actions/on_read_note_event.h"

// ---- the small note

void HOSmallNoteController::OnCreated() {
    ForgetMissingAnimations();
    for (const auto& child : childNotes)
        if (child) child->_parentNote = this;
}

void HOSmallNoteController::OnPointerDown(const PointerEvent&) {
    const Ref<HOSmallNoteController> open = HOManager::CurrentOpenedNote;
    if (open == this) return;
    OpenNote(!open);
    if (open) open->CloseNote({}, false);
}

HOBigNoteController* HOSmallNoteController::Sheet() const {
    return _bigNote ? _bigNote->GetInChildren<HOBigNoteController>(Search::WithInactive) : nullptr;
}

void HOSmallNoteController::OpenNote(bool isWithChangeFader) {
    if (HOBigNoteController* sheet = Sheet()) sheet->OpenNote(*this, isWithChangeFader);
}

void HOSmallNoteController::CloseNote(const std::function<void()>& functionEnd, bool isCloseAllNotes) {
    if (HOBigNoteController* sheet = Sheet()) sheet->CloseNote(functionEnd, isCloseAllNotes);
}

void HOSmallNoteController::Change(bool toShow, std::function<void()> onComplete) {
    if (toShow) UndoHiding();
    Transit(toShow, std::move(onComplete));
}

void HOSmallNoteController::PerformStandardTransition(bool toShow, std::function<void()> onComplete) {
    SetAlpha(toShow ? 0 : 1);
    Tween::Fade(CanvasGroup::Of(Object()), toShow ? 1 : 0, Ref(Sheet())->OpenNoteTime())
        .TiedTo(Ref<const SceneObject>(Object()))
        .OnComplete(std::move(onComplete));
}

void HOSmallNoteController::SetAlpha(float alpha) { CanvasGroup::Of(Object()).SetAlpha(alpha); }

void HOSmallNoteController::OnDisabled() {
    NotePart::OnDisabled();
    SetAlpha(1);
}

// ---- opening

void HOBigNoteController::OnCreated() {
    ForgetMissingAnimations();
    if (!_smallNoteController) Root().SetActive(false);  // an author may have left it lying open
}

bool HOBigNoteController::MoveInTurn() const {
    return _smallNoteController->AddCustomHideAnimation() || AddCustomShowAnimation();
}

bool HOBigNoteController::IsMoving() const {
    return IsInTransition() || (_smallNoteController && _smallNoteController->IsInTransition());
}

void HOBigNoteController::OpenNote(HOSmallNoteController& smallNote, bool isWithChangeFader) {
    if (IsMoving() || _backZone) return;
    _smallNoteController = smallNote;
    HOManager::CurrentOpenedNote = smallNote;
    _bigNoteDefaultPosition = Root().LocalPosition();
    _bigNoteDefaultScale = Root().LocalScale();
    _placeOfSmallNote = PlaceAt(smallNote.Object(), Root());
    if (auto* zone = _fader ? _fader->Get<HOBigNoteBackZone>() : nullptr) zone->HOBigNoteController = this;
    if (isWithChangeFader) FadeFader(_faderMax);
    InitPages();
    CatchPressesBeside();

    if (MoveInTurn()) {
        smallNote.Change(false, [this] { Appear(); });
    } else {
        smallNote.Change(false);
        Appear();
    }
    if (!PagesList.empty()) ShowBbtByTime(PagesList[0].Bbt, _openNoteTime + PagesList[0].BbtDelayTime);
    if (!smallNote.BbtName.empty()) ShowBbtByTime(smallNote.BbtName, _openNoteTime + smallNote.BbtDelayTime);
}

void HOBigNoteController::Appear() {
    _smallNoteController->BigNote()->SetActive(true);  // which may hold more than the sheet and what goes with it
    Root().SetActive(true);
    CheckLocalization();
    CameUp();
    Transit(true, [this] {
        ExecuteStepsAfterFirstReading();
        HOManager::UpdateInputs();
        HOManager::UpdateLockedTaskIndication();
    });
}

void HOBigNoteController::CheckLocalization() const {
    for (const SceneObject* part : Object().Children())
        if (const auto* text = part->Get<Text>(); text && !text->IsLocalized())
            Report::Warning(part->Path() + " says what no table of texts has");
}

void HOBigNoteController::PerformStandardTransition(bool toShow, Callback onComplete) {
    PlaySound(toShow);
    const Vec3 small = {_placeOfSmallNote.x, _placeOfSmallNote.y, _bigNoteDefaultPosition.z}, none = {0, 0, 1};
    if (toShow) {
        Root().SetLocalPosition(small);
        Root().SetLocalScale(none);
    }
    Travel(Root(), toShow ? _bigNoteDefaultPosition : small, toShow ? _bigNoteDefaultScale : none, _openNoteTime)
        .TiedTo(Ref<const SceneObject>(Object()))
        .OnComplete(std::move(onComplete));
}

// Behind the sheet, and before everything else.
void HOBigNoteController::CatchPressesBeside() {
    SceneObject& zone = World::Get().Create("beside", &Root());
    zone.SetLocalPosition({0, 0, 0.1f});
    zone.SetAsFirstSibling();
    if (Root().Get<UiRect>()) {
        zone.AddComponent<UiRect>().SetSizeDelta({2000, 1500});
        zone.AddComponent<Image>().SetColor({0, 0, 0, 0});
    } else {
        zone.AddComponent<BoxCollider2D>().SetSize({5000, 5000});
        if (_backZoneCustomOrderInLayer != 0)
            zone.AddComponent<SpriteRenderer>().SetSortingOrder(_backZoneCustomOrderInLayer);
    }
    zone.AddComponent<HOBigNoteBackZone>().HOBigNoteController = this;
    _backZone = zone;
}

void HOBigNoteController::FadeFader(float alpha) {
    const Ref<Tintable> look = _fader ? _fader->Get<Tintable>() : nullptr;
    if (!look) return;
    if (alpha > 0) look->SetColor(look->GetColor().WithAlpha(0));
    _fader->SetActive(true);
    Tween::Fade(look, alpha, _openNoteTime).OnComplete([fader = _fader, alpha] {
        if (fader && alpha == 0) fader->SetActive(false);
    });
}

// Another small note may lie there from now on: an opened envelope, say.
void HOBigNoteController::ExecuteStepsAfterFirstReading() {
    const Ref<HOSmallNoteController> read = _smallNoteController;
    auto* event = read ? read->Object().Get<OnReadNoteEvent>() : nullptr;
    if (!event) return;
    event->ExecuteActionSteps();
    if (!HasSaveAction(event->ActionSteps())) PlayerInfo::Instance->SetEventDone(read->Object().Name());
    SceneObject* object = event->ReplaceSmallNoteAfterFirstRead();
    auto* next = object ? object->Get<HOSmallNoteController>() : nullptr;
    if (!next) return;
    event->ReplaceSmallNote(1);
    next->SetAlpha(0);
    if (HOManager::CurrentOpenedNote == read) HOManager::CurrentOpenedNote = next;
    _smallNoteController = next;
}

// ---- while it is open

void HOBigNoteController::OnPointerDown(const PointerEvent& event) {
    const bool isTurned = !PagesList.empty() && !HasArrows() && !IsOnLastPage();
    const bool hasMore = (!PagesList.empty() && HasArrows()) || _smallNoteController->BigNoteContainsHOTasks();
    if (isTurned)
        TurnPages(1, false);
    else if (hasMore)
        HOMissClickManager::OnPressBeside(event);
    else
        CloseNote({}, false);
}

void HOBigNoteBackZone::OnPointerDown(const PointerEvent&) {
    if (HOBigNoteController) HOBigNoteController->CloseNote({}, false);
}

// There is one at a time, and none for a note that has gone.
void HOBigNoteController::ShowBbtByTime(const std::string& bbt, float time) {
    _bubble.Stop();
    if (bbt.empty() || !HOManager::Instance) return;
    _bubble = HOManager::Instance->StartRoutine([](std::string text, float delay) -> Routine {
        co_await Seconds(delay);
        if (InterfaceController::Instance) InterfaceController::ShowBbtRequest(text);
    }(bbt, time));
}

// ---- pages

void HOBigNoteController::InitPages() {
    for (Page& page : PagesList)
        if (page.Places.empty())
            for (const auto& object : page.GameObjectsOnPage)
                page.Places.emplace_back(object ? object->LocalPosition() : Vec3(),
                                         object ? object->LocalScale() : Vec3());
    if (HasArrows() && _arrowPresses.empty())
        for (const bool isIncrease : {false, true}) {
            SceneObject& arrow = isIncrease ? *_rightButton : *_leftButton;
            if (arrow.Get<OnClickExecuteBoundEvent>()) continue;
            auto& press = arrow.AddComponent<OnClickExecuteBoundEvent>().ExecutedBoundEvent;
            _arrowPresses.push_back(press.Listen([this, isIncrease] { SwitchPageButtonClick(isIncrease); }));
        }
    BeginWithPage(0);
    LayPages();
}

// The page that is seen lies in its place, the others wait at the arrow that leads to them.
void HOBigNoteController::LayPages() {
    for (int i = 0; i < CountPages(); ++i)
        for (std::size_t j = 0; j < PagesList[i].GameObjectsOnPage.size(); ++j) {
            SceneObject* object = PagesList[i].GameObjectsOnPage[j].Get();
            if (!object) continue;
            const bool isSeen = i == CurrentPage();
            const auto& [position, scale] = PagesList[i].Places[j];
            CanvasGroup::Of(*object).SetAlpha(isSeen ? 1 : 0);
            object->SetActive(isSeen);
            object->SetLocalScale(isSeen ? scale : Vec3());
            object->SetLocalPosition(isSeen ? position : Vec3());
            if (!isSeen && HasArrows())
                object->SetPosition((i < CurrentPage() ? _leftButton : _rightButton)->Position());
        }
    if (!HasArrows()) return;
    _leftButton->SetActive(CurrentPage() > 0);
    _rightButton->SetActive(!IsOnLastPage());
}

void HOBigNoteController::SwitchPageButtonClick(bool isIncrease) { TurnPages(isIncrease ? 1 : -1, false); }

Sequence HOBigNoteController::SwapPages(int from, int to) {
    ShowBbtByTime(PagesList[to].Bbt, _timePageSwap + PagesList[to].BbtDelayTime);
    Sequence swap;
    for (const auto& object : PagesList[from].GameObjectsOnPage)
        if (object) swap.Insert(0, Tween::Fade(CanvasGroup::Of(*object), 0, _timePageSwap));
    for (std::size_t i = 0; i < PagesList[to].GameObjectsOnPage.size(); ++i) {
        SceneObject* object = PagesList[to].GameObjectsOnPage[i].Get();
        if (!object) continue;
        object->SetLocalPosition(PagesList[to].Places[i].first);
        object->SetLocalScale(PagesList[to].Places[i].second);
        object->SetActive(true);
        swap.Insert(0, Tween::Fade(CanvasGroup::Of(*object), 1, _timePageSwap));
    }
    return swap;
}

void HOBigNoteController::OnPageTurned() {
    LayPages();
    HOManager::UpdateInputs();
    HOManager::UpdateLockedTaskIndication();
}

HOBigNoteController::HintGroups HOBigNoteController::GetHintPositionsForObjects(const SceneObjects& findObjects) const {
    if (CountPages() < 2 || !HasArrows()) return {{Object()}};
    bool isBefore = false, isBehind = false;
    for (int i = 0; i < CountPages(); ++i)
        if (i != CurrentPage() && IsAnyWithin(findObjects, PagesList[i].GameObjectsOnPage))
            (i < CurrentPage() ? isBefore : isBehind) = true;
    HintGroups groups;
    if (isBefore) groups.push_back({_leftButton});
    if (isBehind) groups.push_back({_rightButton});
    return groups;
}

// ---- closing

void HOBigNoteController::CloseNote(const Callback& functionEnd, bool isCloseAllNotes) {
    if (IsMoving()) return;
    if (!_backZone) {
        if (functionEnd) functionEnd();
        return;
    }
    // Where another note has been opened from this one, the one below stays closed.
    const bool isCurrent = HOManager::CurrentOpenedNote == _smallNoteController;
    if (isCurrent || isCloseAllNotes) HOManager::CurrentOpenedNote = nullptr;
    HOSmallNoteController* below = _smallNoteController->GetParentNote();
    if (isCurrent && !isCloseAllNotes && below) below->OpenNote(false);
    if (!HOManager::CurrentOpenedNote) FadeFader(0);
    ShowBbtByTime("", 0);

    const auto end = [this, functionEnd] { HasClosed(functionEnd); };
    if (!MoveInTurn()) _smallNoteController->Change(true);
    Transit(false, [this, end] {
        Root().SetActive(false);
        if (MoveInTurn())
            _smallNoteController->Change(true, end);
        else
            end();
    });
}

bool HOBigNoteController::CanBeClosed() const { return !IsMoving() && !InputLock::Get().IsHeld(); }

void HOBigNoteController::HasClosed(const Callback& functionEnd) {
    OnCloseNote();
    if (functionEnd) functionEnd();
    HOManager::UpdateInputs();
    HOManager::UpdateLockedTaskIndication();
}

// It may also have been left open, with the close-up it lies in.
void HOBigNoteController::OnDisabled() {
    HasGone();
    NoteSheet::OnDisabled();
    if (!_smallNoteController) return;
    _bubble.Stop();
    if (_backZone) World::Get().Destroy(*std::exchange(_backZone, nullptr));  // whoever asks it to close now is late
    Root().SetLocalPosition(_bigNoteDefaultPosition);
    Root().SetLocalScale(_bigNoteDefaultScale);
    Root().SetActive(false);
    if (HOManager::CurrentOpenedNote != _smallNoteController) return;
    HOManager::CurrentOpenedNote = nullptr;
    if (_fader) _fader->SetActive(false);
}

REGISTER_COMPONENT(HOBigNoteController);
REGISTER_COMPONENT(HOSmallNoteController);
REGISTER_COMPONENT(HOBigNoteBackZone);
