#pragma once

#include "engine/assets/assets.h"
#include "engine/base/geometry.h"
#include "engine/base/list.h"
#include "engine/reflection/bound_event.h"
#include "engine/routines/routine.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <string>
#include <vector>

class InventoryObjectData;
class SceneObject;
class ValueType;
class AudioClip;

enum class STEPTYPE {
    IF,
    ELSEIF,
    ELSE,
    AND,
    ADDTOINVENTORY,
    ADDMULTITOINVENTORY,
    BLOCKLOCATION,
    DELETEFROMINVENTORY,
    GOTOLOCATION,
    PLAYANIMATION,
    PLAYSPINEANIMATION,
    PLAYSOUND,
    PUTONLOCATION,
    REMOVEFROMLOCATION,
    SAVEACTION,
    SETINVICON,
    SETINPUT,
    SHOWBBT,
    SHOWNEWGLOBALTASK,
    SHOWTUTORIAL,
    SHOWVIDEO,
    STARTDIALOGUE,
    AUTOGET,
    CHANGETRAITS,
    STOPSOUND,
    FORCECLOSEZONE,
    ZOOMCAMERA,
    DIARYNOTE,
    WAITFORSECONDS,
    BOUNDEVENT,
    CHANGESTATICANIM,
    SHOWCUTSCENE,
    COMPLEXINVINTOGATE,
    CHANGEINVENTORY
};
BOOST_DESCRIBE_ENUM(STEPTYPE, IF, ELSEIF, ELSE, AND, ADDTOINVENTORY, ADDMULTITOINVENTORY, BLOCKLOCATION,
                    DELETEFROMINVENTORY, GOTOLOCATION, PLAYANIMATION, PLAYSPINEANIMATION, PLAYSOUND, PUTONLOCATION,
                    REMOVEFROMLOCATION, SAVEACTION, SETINVICON, SETINPUT, SHOWBBT, SHOWNEWGLOBALTASK, SHOWTUTORIAL,
                    SHOWVIDEO, STARTDIALOGUE, AUTOGET, CHANGETRAITS, STOPSOUND, FORCECLOSEZONE, ZOOMCAMERA, DIARYNOTE,
                    WAITFORSECONDS, BOUNDEVENT, CHANGESTATICANIM, SHOWCUTSCENE, COMPLEXINVINTOGATE, CHANGEINVENTORY)

// One step of what a place does when the player acts. Scenes write it as its kind with the main value, then
// what else that kind can be told; step_words.cpp lists all the words:
//
//     "_actionSteps": [
//       { "IF": "found_key" },
//       { "PLAYANIMATION": "../drawer", "clip": "opens" },
//       { "PUTONLOCATION": "../letter" },
//       { "SAVEACTION": "open_drawer" },
//       "ELSE",
//       { "SHOWBBT": "bbt_drawer_is_locked" }
//     ]
//
// A branch goes from its condition to the next one, and only the first one that holds is run.
struct ActionStep {
    STEPTYPE Steptype = STEPTYPE::IF;

    // What they mean depends on the kind.
    Asset<InventoryObjectData> InvObj;
    Ref<SceneObject> Obj;
    bool Bool = false, Bool1 = false;
    Asset<AudioClip> Sound;
    int Int = 0;
    std::string String1, String2;
    Vec3 PositionVector;
    float Float1 = 0, Float2 = 0;
    BoundEvent<> Event;
    unsigned Number = NextNumber();  // its copies have it, too: whoever undoes a step need not have run it

    bool IsLogicStep() const;    // a condition
    bool IsLoadingStep() const;  // leaves something behind that is shown again when the player comes back

    // For conditions: whether the event String1 of that location is done.
    bool IsEventDone() const;
    std::string Location() const;  // String2, or the present scene if that is empty

private:
    static unsigned NextNumber();
};
BOOST_DESCRIBE_STRUCT(ActionStep, (),
                      (Steptype, InvObj, Obj, Bool, Bool1, Sound, Int, String1, String2, PositionVector, Float1, Float2,
                       Event))

// Steps that an author hangs on a moment: a press, a landing, a reset. A stage runs them by RunSteps.
class StepList : public List<ActionStep> {
public:
    using List::List;

    RoutineHandle Run(const Ref<SceneObject>& action = nullptr) const;  // `action`: the event's object, if there is one
    void Show(const Ref<SceneObject>& action = nullptr) const;          // at once, what they leave behind
    void Undo() const;  // takes back what of it has happened, the last step first
};
bool HasSaveAction(const StepList& steps);
bool ChangesTheStory(const StepList& steps);  // saves something, or changes what is carried: it has to run to its end

// How scenes write steps.
namespace reflection {
template <class T>
struct Tag;
}
const ValueType& Find(reflection::Tag<ActionStep>);
const ValueType& Find(reflection::Tag<StepList>);
