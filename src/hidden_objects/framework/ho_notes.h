#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/reflection/bound_event.h"
#include "hidden_objects/framework/ho_task.h"
#include "interface/closable.h"
#include "scenes/notes/note_sheet.h"

class HOSmallNoteController;

// The sheet of a note in a search. It grows out of the small note, with everything below the sheet's parent. Things to
// find may lie on it, and further small notes. Pressed, it turns its page and at last closes, unless it has things to
// find or arrows: then a press on it is a miss.
class HOBigNoteController final : public NoteSheet, public Closable, public IPointerDown {
    BOOST_DESCRIBE_CLASS(HOBigNoteController, (NoteSheet),
                         (PagesList, OnCloseNote, (void())CloseNote, SwitchPageButtonClick), (),
                         (_fader, _faderMax, _openNoteTime, _backZoneCustomOrderInLayer, _timePageSwap, _leftButton,
                          _rightButton))

public:
    using Callback = std::function<void()>;
    using HintGroups = std::vector<SceneObjects>;

    struct Page {
        SceneObjects GameObjectsOnPage;
        std::string Bbt;  // said when the page has been seen for a while
        float BbtDelayTime = 2;
        List<std::pair<Vec3, Vec3>> Places;  // where its objects lie, and how large they are, while it is seen
    };
    List<Page> PagesList;
    BoundEvent<> OnCloseNote;

    void OpenNote(HOSmallNoteController& smallNote, bool isWithChangeFader);
    // Then the note that this one lies on is open again, unless all are closed. While a note moves it doesn't listen,
    // and never calls back.
    void CloseNote(const Callback& functionEnd, bool isCloseAllNotes);
    void CloseNote() { CloseNote({}, false); }  // for buttons
    void SwitchPageButtonClick(bool isIncrease);
    void OnPointerDown(const PointerEvent& event) override;

    HintGroups GetHintPositionsForObjects(const SceneObjects& findObjects) const;  // the way to those on other pages
    float OpenNoteTime() const { return _openNoteTime; }

protected:
    void OnCreated() override;
    void OnDisabled() override;

    void PerformStandardTransition(bool toShow, Callback onComplete) override;
    bool CanBeClosed() const override;
    void CloseByKey() override { CloseNote(); }
    int CountPages() const override { return static_cast<int>(PagesList.size()); }
    Sequence SwapPages(int from, int to) override;
    void OnPageTurned() override;

private:
    SceneObject& Root() const { return Object().Parent() ? *Object().Parent() : Object(); }
    bool MoveInTurn() const;  // the small note and the sheet, since one has a way of its own
    bool IsMoving() const;
    void Appear();
    void CheckLocalization() const;
    void ExecuteStepsAfterFirstReading();
    void HasClosed(const Callback& functionEnd);
    void CatchPressesBeside();
    void FadeFader(float alpha);
    void ShowBbtByTime(const std::string& bbt, float time);

    void InitPages();
    void LayPages();
    bool HasArrows() const { return _leftButton && _rightButton; }

    Ref<SceneObject> _fader;  // darkens what lies behind
    float _faderMax = 0.7f, _openNoteTime = 0.5f;
    int _backZoneCustomOrderInLayer = 0;
    float _timePageSwap = 0.3f;
    Ref<SceneObject> _leftButton, _rightButton;

    Ref<HOSmallNoteController> _smallNoteController;  // it was opened from
    Ref<SceneObject> _backZone;
    Vec3 _bigNoteDefaultPosition, _bigNoteDefaultScale;  // of the root, while it is open
    Vec3 _placeOfSmallNote;                              // likewise
    RoutineHandle _bubble;
    List<Subscription> _arrowPresses;
};

BOOST_DESCRIBE_STRUCT(HOBigNoteController::Page, (), (GameObjectsOnPage, Bbt, BbtDelayTime))

// A note that lies in a search, small. A press opens it.
class HOSmallNoteController final : public NotePart, public IPointerDown {
    BOOST_DESCRIBE_CLASS(HOSmallNoteController, (NotePart), (BbtName, BbtDelayTime, childNotes), (),
                         (_bigNote, _bigNoteContainsHOTasks))

public:
    std::string BbtName;  // said when the note has been open for a while
    float BbtDelayTime = 2;
    List<Ref<HOSmallNoteController>> childNotes;  // those that lie on its sheet

    SceneObject* BigNote() const { return _bigNote.Get(); }
    HOBigNoteController* Sheet() const;
    bool BigNoteContainsHOTasks() const { return _bigNoteContainsHOTasks; }
    HOSmallNoteController* GetParentNote() const { return _parentNote.Get(); }

    void OpenNote(bool isWithChangeFader);
    void CloseNote(const std::function<void()>& functionEnd, bool isCloseAllNotes);
    void OnPointerDown(const PointerEvent&) override;

    void Change(bool toShow, std::function<void()> onComplete = {});
    void SetAlpha(float alpha);

protected:
    void OnCreated() override;
    void OnDisabled() override;
    void PerformStandardTransition(bool toShow, std::function<void()> onComplete) override;

private:
    Ref<SceneObject> _bigNote;
    bool _bigNoteContainsHOTasks = false;
    Ref<HOSmallNoteController> _parentNote;
};

// Whatever lies beside an open note: a press there closes it.
class HOBigNoteBackZone final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(HOBigNoteBackZone, (Component), (HOBigNoteController), (), ())

public:
    Ref<::HOBigNoteController> HOBigNoteController;

    void OnPointerDown(const PointerEvent&) override;
};
