#pragma once

#include "engine/base/event.h"
#include "engine/reflection/record.h"

#include <boost/describe/class.hpp>

#include <vector>

class HintController;
class IHintable;
class SceneObject;
class ZoneControllerBase;

namespace HintSystem {

// Knows one situation of play, and what to point at in it. The hint controller asks its list of them in order. Each
// part of the game has its own, in its `hint_handlers.cpp`.
class HintBehaviour : public Record {
    BOOST_DESCRIBE_CLASS(HintBehaviour, (Record), (), (), ())

public:
    void Init(HintController& hints) { _hints = &hints; }
    virtual bool Condition() const = 0;                       // whether it is this situation
    virtual bool Behaviour() = 0;                             // points; true if the hint is spent with that
    virtual bool LiesOverInterface() const { return false; }  // what there is to point at

    virtual bool IsForExpeditions() const { return false; }

    static inline Event<> OnCloseNotes;  // those that would lie over what is pointed at

protected:
    static void CloseNotes();
    HintController& Hints() const { return *_hints; }
    bool PointInCloseUp() const;  // at the next thing to do there, or where nothing is left, at the way out

    void PointInPairs(std::vector<Ref<SceneObject>> objects, int single, int pair) const;  // with these layers

private:
    static IHintable* NextIn(const ZoneControllerBase& closeUp);

    HintController* _hints = nullptr;  // which owns it
};

}  // namespace HintSystem
