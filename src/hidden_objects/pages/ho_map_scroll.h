#pragma once

#include "engine/base/list.h"
#include "hidden_objects/pages/ho_pages_in_a_row.h"

// A place larger than the screen, cell by cell, with a way to each side.
class HOMapScroll final : public HOPagesBase {
    BOOST_DESCRIBE_CLASS(HOMapScroll, (HOPagesBase), (Pages, SwitchColumn, SwitchRow), (),
                         (_rootObject, _leftButton, _rightButton, _upButton, _downButton, _buttonSounds, _timePageSwap))

public:
    List<List<PageForScroll>> Pages;  // in rows of one length; PosY counts downwards

    void SwitchColumn(bool isIncrement) { Go(0, isIncrement ? 1 : -1); }
    void SwitchRow(bool isIncrement) { Go(isIncrement ? 1 : -1, 0); }

    void UpdatePage(bool isWithAnimation) override;
    HintGroups GetHintPositionsForObjects(const SceneObjects& findObjects) override;
    bool IsAnyPageHasAnyOfObject(const SceneObjects& things) const override;
    bool IsCurrentPageHasAnyOfObject(const SceneObjects& things) const override;

protected:
    void Prepare() override;

private:
    bool IsThere(int row, int column) const;
    void Go(int rows, int columns);
    Routine Slide();
    void ShowOnlyCurrent();
    Vec3 Place() const;

    Ref<SceneObject> _rootObject, _leftButton, _rightButton, _upButton, _downButton;
    List<Asset<AudioClip>> _buttonSounds;
    float _timePageSwap = 0.2f;

    int _row = 0, _column = 0;
    RoutineHandle _sliding;
};
