#pragma once

#include "scenes/actions/action_list.h"

// Happens when the player has read the note on its object for the first time. Another, smaller note may lie
// there from then on.
class OnReadNoteEvent final : public ActionList {
    BOOST_DESCRIBE_CLASS(OnReadNoteEvent, (ActionList), (), (), (_replaceSmallNoteAfterFirstRead))

public:
    SceneObject* ReplaceSmallNoteAfterFirstRead() const { return _replaceSmallNoteAfterFirstRead.Get(); }
    void ExecuteActionSteps();         // unless it is done
    void ReplaceSmallNote(int alpha);  // 1: can be seen at once, 0: whoever calls fades it in

    bool IsInputActive() const;
    void Load() override;
    bool IsHintable() override;

private:
    Ref<SceneObject> _replaceSmallNoteAfterFirstRead;
};
