#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "story/diary/diary_layer.h"

class DiaryInteractivePage;

// An answer: pressed, it shows whether it holds.
class DiaryInteractive final : public Component, public IPointerDown, public IPressedMeanwhile {
    BOOST_DESCRIBE_CLASS(DiaryInteractive, (Component), (), (), (_correctImage, _incorrectImage, _isCorrect))

public:
    Ref<DiaryInteractivePage> SetManager;
    std::string SetKey;  // in the save
    bool IsCompleted = false;

    bool IsCorrect() const { return _isCorrect; }
    void Show(bool isChosen);
    void OnPointerDown(const PointerEvent& event) override;
    bool IsPressedMeanwhile() const override { return true; }  // whatever is still said of the one before

private:
    Ref<SceneObject> _correctImage, _incorrectImage;
    bool _isCorrect = false;
};

// What does Ines know? Whoever has chosen all that is right has come to a conclusion.
class DiaryInteractivePage final : public DiaryPage {
    BOOST_DESCRIBE_CLASS(DiaryInteractivePage, (DiaryPage), (), (), (_setInteractives, _setConclusions, _pageKey))

public:
    std::vector<SceneObject*> GetHintObject() override;
    void CheckState();    // as saved
    bool IsSeen() const;  // it may open by itself, under a finger that meant something else

protected:
    void OnEnabled() override;

private:
    List<Ref<DiaryInteractive>> _setInteractives;
    Ref<SceneObject> _setConclusions;
    std::string _pageKey;
    double _openedAt = 0;
};
