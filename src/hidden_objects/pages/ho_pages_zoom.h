#pragma once

#include "engine/base/list.h"
#include "hidden_objects/pages/ho_pages_base.h"

class Button;
class HOPagesZoom;

// A part of a picture that one can go into. It may have parts of its own.
class HOPagesZoomPage final : public Component {
    BOOST_DESCRIBE_CLASS(HOPagesZoomPage, (Component), (Width, Height, GameObjects, Button, ChildPages), (), ())

public:
    float Width = 100, Height = 100;  // of what fills the screen
    SceneObjects GameObjects;
    Ref<SceneObject> Button;                      // leads into it
    List<List<Ref<HOPagesZoomPage>>> ChildPages;  // in rows

    void ForEachPage(const std::function<void(HOPagesZoomPage&)>& act);  // itself, and all below it
    bool Holds(const SceneObjects& things) const;
    bool HoldsBelow(const SceneObjects& things);  // itself, or any below it
    std::vector<HOPagesZoomPage*> Children() const;
};

// A picture that is gone into, part by part, and out of again.
class HOPagesZoom final : public HOPagesBase {
    BOOST_DESCRIBE_CLASS(HOPagesZoom, (HOPagesBase), (OnClickReturnButton), (),
                         (_buttonSounds, _zoomableObject, _zoomAnimationTime, _mainPage, _returnButton,
                          _isDisableGameObjectsOnInactivePages))

public:
    void OnClickReturnButton();

    void UpdatePage(bool isWithAnimation) override;
    HintGroups GetHintPositionsForObjects(const SceneObjects& findObjects) override;
    bool IsAnyPageHasAnyOfObject(const SceneObjects& things) const override;
    bool IsCurrentPageHasAnyOfObject(const SceneObjects& things) const override;
    bool Hides(const SceneObjects& things) const override;  // out of the picture, or under a way into a part

protected:
    void Prepare() override;

private:
    using Path = std::vector<HOPagesZoomPage*>;
    void Listen(HOPagesZoomPage& page, const Path& way);
    HOPagesZoomPage& Shown() const { return _way.empty() ? *_mainPage : *_way.back(); }
    void GoOutBeforeLeaving(bool& isClosing);
    Routine Move(Vec3 place, Vec3 scale);
    void HasArrived();

    List<Asset<AudioClip>> _buttonSounds;
    Ref<SceneObject> _zoomableObject;
    float _zoomAnimationTime = 1;
    Ref<HOPagesZoomPage> _mainPage;
    Ref<Button> _returnButton;
    bool _isDisableGameObjectsOnInactivePages = false;

    Path _way;  // into it, from the whole picture on
    Subscription _return, _goBack;
};
