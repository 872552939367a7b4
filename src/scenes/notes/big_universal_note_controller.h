#pragma once

#include "core/player_info.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "interface/closable.h"
#include "interface/cursor_manager.h"
#include "interface/open_paper.h"
#include "scenes/actions/action_step.h"
#include "scenes/actions/on_enable_event.h"
#include "scenes/notes/note_sheet.h"

#include <optional>

class BigNotesBackscreenController;
class CanvasGroup;
class SmallUniversalNoteController;

// Where a note is read: over a close-up of the place, over one of a carried item, over the place itself.
enum class NoteType { InZZ, InInvZone, OnLocation };
BOOST_DESCRIBE_ENUM(NoteType, InZZ, InInvZone, OnLocation)

struct BigUniversalNotePage {
    Ref<CanvasGroup> PageCanvas;
    StepList StepsOnEachPageOpen;
    float WaitTimeBeforeBbt = 2;
};
BOOST_DESCRIBE_STRUCT(BigUniversalNotePage, (), (PageCanvas, StepsOnEachPageOpen, WaitTimeBeforeBbt))

// A note as it is read: it grows out of the small one that was pressed and lies on a backscreen. Each press turns a
// page; the last one closes the note, or takes it along. What lies on it can be pressed and taken as anywhere.
class BigUniversalNoteController : public NoteSheet,
                                   public ICarriedPlace,
                                   public Closable,
                                   public IPutAwayByAnyPress,
                                   public IHitFilter,
                                   public IPointerDown,
                                   public IPointerClick,
                                   public IPointerEnter,
                                   public IPointerExit {
    BOOST_DESCRIBE_CLASS(BigUniversalNoteController, (NoteSheet),
                         (CloseNote, TurnBack, SetXPosition, SetYPosition, SetScale), (),
                         (_containedGetEvents, _stepsOnEachOpen, _waitTimeBeforeBbt, _isMultipage,
                          _disablePagesTurnSound, _pages, _convertToGetAfterReading, _onNoteGetAction, _onPreOpen,
                          _onOpen, _onPreClose, _onClose))

public:
    static constexpr float TWEEN_DURATION = 0.4f, TURN_PAGE_DURATION = 0.4f;

    virtual void Init();  // once, while it still lies where it belongs

    virtual void ChangeBigNoteState(bool toOpen, std::function<void()> onComplete = {});
    void CloseNote();
    void TurnBack();                      // a page, by a button that lies on it
    void HandleOperationsAfterClosing();  // puts it back where it belongs
    virtual BigNotesBackscreenController* GetInterfaceBackScreen() const;

    bool TakesHit(Vec2) const override { return _paper.has_value(); }  // not on its way back
    void OnPointerDown(const PointerEvent&) override { ChooseActionForNote(); }
    void OnPointerClick(const PointerEvent&) override {}  // else the backscreen's button hears of the same press
    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override;

    // What there is left to do with it.
    bool HasActions() const;
    SceneObject* GetHint(bool& isResetHint);
    static bool DoesHaveUndoneActionsInBoundEvents(const std::vector<const BoundEvent<>*>& events,
                                                   bool shoulEventCompletionBeChecked, bool wasRead = false);

    const Ref<SmallUniversalNoteController>& SmallNote() const { return _smallNote; }
    void SetSmallNote(const Ref<SmallUniversalNoteController>& note) { _smallNote = note; }
    const List<Ref<SceneObject>>& ContainedGetEvents() const { return _containedGetEvents; }
    bool ConvertToGetAfterReading() const { return _convertToGetAfterReading; }
    bool IsStillToGive() const;  // it was taken, but what that gives was broken off
    ::NoteType NoteType() const { return _noteType; }
    OnEnableEvent* OnNoteGetAction() const { return _onNoteGetAction.Get(); }
    BoundEvent<>& OnPreOpen() { return _onPreOpen; }
    BoundEvent<>& OnOpen() { return _onOpen; }
    BoundEvent<>& OnPreClose() { return _onPreClose; }
    BoundEvent<>& OnClose() { return _onClose; }
    std::vector<const BoundEvent<>*> BoundEvents() const { return {&_onPreOpen, &_onOpen, &_onPreClose, &_onClose}; }
    const std::string& PlaceName() const override;  // where it belongs, wherever it is read

    void SetXPosition(float x);
    void SetYPosition(float y);
    void SetScale(float scale);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

    void PerformStandardTransition(bool toShow, std::function<void()> onComplete) override;
    int CountPages() const override { return HasPages() ? static_cast<int>(_pages.size()) : 1; }
    Sequence SwapPages(int from, int to) override;
    void OnPageTurned() override;

    Ref<SmallUniversalNoteController> _smallNote;
    ::NoteType _noteType = NoteType::OnLocation;
    bool _wasInited = false;

private:
    bool HasPages() const { return _isMultipage && _pages.size() > 1; }
    bool IsTakenNext() const { return _convertToGetAfterReading && IsOnLastPage(); }
    CURSORTYPE PointerAboveIt() const { return IsTakenNext() ? CURSORTYPE::GET : CURSORTYPE::FINGER; }
    bool CanBeClosed() const override;
    void CloseByKey() override { CloseNote(); }

    void PrepareForOpening();
    void PreparePages();
    void LayOnBackscreen();
    void ShowWhetherItIsTakenNext();
    void RemoveBackscreen();
    void ChooseActionForNote();
    void TurnTo(int by);
    void GetBigNoteToInventory();
    void ReplaceSmallNote();
    void ShowSmallNote();
    void Forget();  // that it is the one the player reads
    void LeaveAtOnce();
    static bool CanBeTaken(const Ref<SceneObject>& getEvent);

    void ExecuteStepsAfterReading();
    void StartPageSteps();
    Routine WaitAndExecuteStepsOnEachOpen(StepList steps, float waitTimeBeforeBbt);

    List<Ref<SceneObject>> _containedGetEvents;
    StepList _stepsOnEachOpen;
    float _waitTimeBeforeBbt = 2;
    bool _isMultipage = false, _disablePagesTurnSound = false;
    List<BigUniversalNotePage> _pages;
    bool _convertToGetAfterReading = false;
    Ref<OnEnableEvent> _onNoteGetAction;
    BoundEvent<> _onPreOpen, _onOpen, _onPreClose, _onClose;

    Ref<ZoneControllerBase> _parentZone;
    Ref<SceneObject> _initialParent;
    Vec3 _ownPlace, _ownScale;                          // where an animation of its own shows it
    Ref<BigNotesBackscreenController> _noteBackScreen;  // the one in use
    RoutineHandle _pagesStepsRoutine;
    std::optional<OpenPaper> _paper;                              // while it lies open
    bool _setSmallNoteActiveOnDisable = false, _wasRead = false;  // in this visit
    mutable std::string _placeName;
};
