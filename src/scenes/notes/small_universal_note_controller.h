#pragma once

#include "engine/input/pointer_events.h"
#include "scenes/actions/action_list.h"
#include "scenes/notes/big_universal_note_controller.h"

class CanvasGroup;
class Tintable;

// A paper that lies about: a press opens it as its big note. Once that is taken along, the small one is gone; once it
// was read, another one may lie in its place, as an opened envelope does. Its name is the event that says so.
class SmallUniversalNoteController : public NotePart,
                                     public ISelfLoadingEvent,
                                     public IHintable,
                                     public IPointerDown,
                                     public IPointerEnter,
                                     public IPointerExit {
    BOOST_DESCRIBE_CLASS(SmallUniversalNoteController, (NotePart), (AutoOpen, SetAlpha), (),
                         (_bigNote, _replaceSmallNoteAfterFirstRead, _isBlockingZZClosing))

public:
    static constexpr float TWEEN_DURATION = 0.4f;

    const Ref<BigUniversalNoteController>& BigNote() const { return _bigNote; }
    const Ref<SmallUniversalNoteController>& ReplaceSmallNoteAfterFirstRead() const {
        return _replaceSmallNoteAfterFirstRead;
    }
    bool IsBlockingZZClosing() const { return _isBlockingZZClosing; }

    void Load() override;  // its Init, once
    virtual void Init();

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override;
    void AutoOpen();                                        // as if it was pressed
    void Autoget(const std::function<void()>& onComplete);  // taken without being opened

    virtual void ChangeSmallNoteState(bool toShow, std::function<void()> onComplete = {});
    void PerformStandardTransition(bool toShow, std::function<void()> onComplete) override;
    void SetAlpha(float alpha);

    // It has been read or taken, now or in a former visit.
    virtual void SaveRemovement();
    virtual void CheckAndHandleRemoveOrReplacement();

    // What there is left to do with it.
    bool HasActions();
    bool ShouldPlusBeActive();
    bool MustBeAddedToLocationController() const;  // it can be done, and isn't only to be read

    bool IsHintable() override;
    std::vector<SceneObject*> GetHintTarget(bool& isResetHint) override;
    std::vector<std::string> GetObjectsBlockedByThis() override { return {}; }

protected:
    void OnCreated() override { Load(); }
    void OnEnabled() override { CheckAndHandleRemoveOrReplacement(); }  // another letter may show it each time
    void OnDisabled() override;

    Ref<BigUniversalNoteController> _bigNote;
    Ref<CanvasGroup> _canvasGroup;
    Ref<Tintable> _look;  // what fades
    bool _wasInited = false;

private:
    void WaitForOther();

    Ref<SmallUniversalNoteController> _replaceSmallNoteAfterFirstRead;
    bool _isBlockingZZClosing = true;
    bool _hasReplacedOther = false;
};
