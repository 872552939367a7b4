#pragma once

#include "engine/base/geometry.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

// Somebody who is there: breathes, blinks, and looks at whom they speak to, or about for a moment. Made of the layers
// that tools/drawing/people.py draws; below `head` lie the faces, one of which is shown.
class Person final : public Component {
    BOOST_DESCRIBE_CLASS(Person, (Component), (ShowFace, Nod), (), (_looksLeft, _face))

public:
    bool LooksLeft() const { return _looksLeft; }
    void ShowFace(const std::string& name);  // worried, calm, glad
    bool HasFace(const std::string& name) const { return FindFace(name) != nullptr; }
    void Nod() { _nod = 0; }

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    SceneObject* FindFace(const std::string& name) const;
    void LookAbout(float delta);
    void Blink(float delta);
    void MoveHead(float delta);

    bool _looksLeft = false;
    std::string _face = "calm";  // at first

    Ref<SceneObject> _body, _head, _eyes, _lids;
    Vec3 _bodyPlace, _headPlace, _eyesPlace, _lidsPlace;
    float _breath = 0;                      // seconds into the present one
    float _untilBlink = 1, _untilTurn = 2;  // seconds
    float _attention = 1;                   // 1: at whom they speak to, less: past them
    float _gaze = 1, _turn = 1;             // how far eyes and head have followed
    float _nod = 10;                        // seconds since it began
};
