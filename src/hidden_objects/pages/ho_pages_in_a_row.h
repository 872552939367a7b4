#pragma once

#include "engine/base/list.h"
#include "engine/input/input_lock.h"
#include "hidden_objects/pages/ho_pages_base.h"
#include "scenes/actions/action_step.h"

class CanvasGroup;
class Text;

enum class NumberPageTextMode { currentNumber, currentNumberSlashPageCount };  // "2" or "2/3"
BOOST_DESCRIBE_ENUM(NumberPageTextMode, currentNumber, currentNumberSlashPageCount)

// Pages that follow each other, with a button at each end.
class HOPagesInARow : public HOPagesBase {
    BOOST_DESCRIBE_CLASS(HOPagesInARow, (HOPagesBase), (SwitchPage), (),
                         (_leftButton, _rightButton, _buttonSounds, _timePageSwap, _numberPageText,
                          _numberPageTextMode))

public:
    void SwitchPage(bool isIncrement);

    void UpdatePage(bool isWithAnimation) override;
    HintGroups GetHintPositionsForObjects(const SceneObjects& findObjects) override;
    bool IsAnyPageHasAnyOfObject(const SceneObjects& things) const override;
    bool IsCurrentPageHasAnyOfObject(const SceneObjects& things) const override;

protected:
    void Prepare() override;

    virtual int Count() const = 0;
    virtual const HOPage& PageAt(int index) const = 0;
    virtual Routine Turn(int from, int to, float seconds) = 0;  // what is seen of it
    virtual void ShowOnly(int page);
    virtual void HasTurned(bool /*isForwards*/) {}

private:
    Routine TurnPage(int from);
    void UpdateControls();

    Ref<SceneObject> _leftButton, _rightButton;
    List<Asset<AudioClip>> _buttonSounds;
    float _timePageSwap = 0.2f;
    Ref<Text> _numberPageText;
    NumberPageTextMode _numberPageTextMode = NumberPageTextMode::currentNumberSlashPageCount;

    int _current = 0, _shown = 0;
    RoutineHandle _turning;
};

// The pages of a book, which fade into each other.
class HOPagesBook final : public HOPagesInARow {
    BOOST_DESCRIBE_CLASS(HOPagesBook, (HOPagesInARow), (SwapLeftActionList, SwapRightActionList, Pages), (), ())

public:
    StepList SwapLeftActionList, SwapRightActionList;
    List<HOPage> Pages;

protected:
    int Count() const override { return static_cast<int>(Pages.size()); }
    const HOPage& PageAt(int index) const override { return Pages[index]; }
    Routine Turn(int from, int to, float seconds) override;
    void ShowOnly(int page) override;
    void HasTurned(bool isForwards) override;

private:
    void Fade(const HOPage& page, bool isComing, float seconds);
    List<std::pair<Ref<CanvasGroup>, float>> _fading;  // until the page is turned, and how they were before
};

struct PageForScroll : HOPage {
    float PosX = 0, PosY = 0;  // where the strip lies when this page is seen
};
BOOST_DESCRIBE_STRUCT(PageForScroll, (HOPage), (PosX, PosY))

// A strip that slides by.
class HOPagesScroll final : public HOPagesInARow {
    BOOST_DESCRIBE_CLASS(HOPagesScroll, (HOPagesInARow), (Pages), (), (_rootObject))

public:
    List<PageForScroll> Pages;

protected:
    int Count() const override { return static_cast<int>(Pages.size()); }
    const HOPage& PageAt(int index) const override { return Pages[index]; }
    Routine Turn(int from, int to, float seconds) override;
    void ShowOnly(int page) override;

private:
    Vec3 PlaceFor(int page) const;
    Ref<SceneObject> _rootObject;
};
