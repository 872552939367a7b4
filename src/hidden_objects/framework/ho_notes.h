#pragma once

#include "engine/objects/scene_object.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <vector>

// The large view of a note, with pages to turn.
class HOBigNoteController : public Component {
    BOOST_DESCRIBE_CLASS(HOBigNoteController, (Component), (), (), ())

public:
    virtual void CloseNote(const std::function<void()>& onComplete, bool /*isCloseAllNotes*/) {
        Object().SetActive(false);
        if (onComplete) onComplete();
    }
    // The page buttons that lead to these things.
    std::vector<std::vector<Ref<SceneObject>>> GetHintPositionsForObjects(const std::vector<Ref<SceneObject>>&) {
        return {};
    }
};

// A note lying in the scene.
class HOSmallNoteController : public Component {
    BOOST_DESCRIBE_CLASS(HOSmallNoteController, (Component), (), (), (_bigNote))

public:
    HOBigNoteController* BigNote() const { return _bigNote.Get(); }

private:
    Ref<HOBigNoteController> _bigNote;
};
