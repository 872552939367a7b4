#pragma once

#include "core/saving/level_mode.h"
#include "engine/base/list.h"
#include "engine/objects/scene_object.h"
#include "interface/tutorial_target.h"
#include "interface/ui_request.h"

#include <boost/describe/class.hpp>

#include <optional>

class TutorialController;

// All tutorials there are, as prefabs, with what each needs to point. A tutorial's place in the list is its
// bit in the save: new ones come last, and there are 32 at most.
class TutorialContainer {
    BOOST_DESCRIBE_CLASS(TutorialContainer, (), (), (), (_data, _arrow, _mask))

public:
    const List<Ref<SceneObject>>& Data() const { return _data; }
    const Ref<SceneObject>& Arrow() const { return _arrow; }
    const Ref<SceneObject>& Mask() const { return _mask; }

private:
    List<Ref<SceneObject>> _data;
    Ref<SceneObject> _arrow, _mask;
};

// Shows tutorials, each once in a profile.
class TutorialCanvas final : public Component {
    BOOST_DESCRIBE_CLASS(TutorialCanvas, (Component), (BlockTutorials), (), (_container, _handlers, _levelForSave))

public:
    void Init();
    void Reset();

    // The first one whose name begins like this; none if there isn't any.
    TutorialController* FindTutorial(const std::string& name) const;
    const TutorialContainer& Container() const { return _container; }
    TutorialHandler::Targets FindTargets(const TutorialTarget& target) const;

    // The tutorials that come with a panel or an achievement that is about to be shown.
    UIRequests CheckForTutorial(const std::string& name);
    void ExpectTips(const std::string& panel);  // one by one, whenever the player rests
    void EndTips() { ExpectTips(Place); }       // the panel is gone
    bool IsTooSoon(const SceneObject& tutorial) const;
    static void FindOut(const std::string& tutorialName);  // the player has, without being told

    // A tutorial is seen, too, when the player wants none of its kind or it can't be shown just now. One that
    // is on the screen goes by its own name, which begins like its pattern's.
    bool IsTutorialRead(const std::string& tutorialName);
    bool IsTutorialRead(const SceneObject& tutorial);
    void MarkAsRead(const SceneObject& tutorial);
    void SkipAll();
    void OnlySpecial();
    static bool IsTipShown();                                        // presses are meant for it
    void BlockTutorials(bool state) { _isTutorialBlocked = state; }  // for a while

protected:
    void OnUpdate() override;

private:
    void OnSceneLoadBegun(const std::string&) {
        BlockTutorials(false);
        EndTips();
    }
    void CheckTutorialOption();
    unsigned BitOf(const SceneObject& tutorial) const;

    TutorialContainer _container;
    List<std::unique_ptr<TutorialHandler>> _handlers;
    LevelMode _levelForSave = LevelMode::standart;

    unsigned _seenTutorials = 0;
    bool _isDefaultTutorialsSkipped = false, _isTutorialsSkipped = false;
    bool _isTutorialBlocked = false;
    bool _isTutorialDisabled = false;  // by the game mode

    static constexpr const char* Place = "inventoryPanel";
    std::string _tipsFor = Place;    // the panel
    float _rest = 0;                 // seconds since the player's last move
    std::optional<double> _lastTip;  // when it went
};
