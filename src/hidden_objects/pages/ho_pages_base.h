#pragma once

#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "hidden_objects/framework/ho_task.h"

#include <functional>

// What lies on one page of a view.
struct HOPage {
    SceneObjects PageGameObjects;

    bool Holds(const SceneObjects& things) const { return IsAnyWithin(things, PageGameObjects); }
    void SetActive(bool isActive) const;
};
BOOST_DESCRIBE_STRUCT(HOPage, (), (PageGameObjects))

// A search may lie on several pages, of which one is seen at a time: those of a book, cells of a map, drawers, covers.
// Stages ask it where a hint must point so that the player gets to a thing. Which page is open isn't saved.
class HOPagesBase : public Component {
    BOOST_DESCRIBE_CLASS(HOPagesBase, (Component), (Init), (), ())

public:
    using HintGroups = std::vector<SceneObjects>;

    void Init();  // counts once
    virtual void UpdatePage(bool isWithAnimation) = 0;
    virtual HintGroups GetHintPositionsForObjects(const SceneObjects& findObjects) = 0;
    virtual bool IsAnyPageHasAnyOfObject(const SceneObjects& things) const = 0;
    virtual bool IsCurrentPageHasAnyOfObject(const SceneObjects& things) const = 0;
    bool AreOnAnotherPage(const SceneObjects& things) const;
    virtual bool Hides(const SceneObjects& things) const { return AreOnAnotherPage(things); }  // though they are there

protected:
    void OnCreated() override { Init(); }
    void OnEnabled() override { UpdatePage(false); }  // its close-up may have been shut while it moved
    virtual void Prepare() = 0;

    void WhenPressed(const Ref<SceneObject>& button, std::function<void()> act);
    static void Refresh();  // what can be pressed, and what the panel shows as locked
    static void SetActive(const Ref<SceneObject>& object, bool isActive);

private:
    bool _isInited = false;
    List<Subscription> _presses;
};
