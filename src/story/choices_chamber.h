#pragma once

#include "core/saving/level_mode.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <optional>
#include <string>
#include <vector>

class Button;
class Text;

// One of the choices that the story offers, on the wall that shows them all.
class ChoiceElementViewBase : public Component {
    BOOST_DESCRIBE_CLASS(ChoiceElementViewBase, (Component), (Text), (), (_Chosen, _Seen, _Unseen, ChoiceSaverKey))

public:
    enum class ChoiceStatus { Chosen, Seen, Unseen };

    Ref<::Text> Text;  // its caption, if the looks have none of their own

    const std::string& SaverKey() const { return ChoiceSaverKey; }
    virtual void UpdateState(ChoiceStatus status) { SetStatus(status); }
    virtual void SetStatus(ChoiceStatus status);
    ChoiceStatus GetStatus() const;
    void HideAll();  // and be asked anew

protected:
    void OnDisabled() override { HideAll(); }

private:
    Ref<SceneObject> _Chosen, _Seen, _Unseen;  // the looks
    std::string ChoiceSaverKey;                // the name of the choice's button
};

// Tells those that belong to it, one step far.
class ChoiceElementView final : public ChoiceElementViewBase {
    BOOST_DESCRIBE_CLASS(ChoiceElementView, (ChoiceElementViewBase), (), (),
                         (_ParallelChoicesToSelect, _UpperChoicesToUpdate, _LowerChoicesToUpdate))

public:
    void UpdateState(ChoiceStatus status) override;
    void SetStatus(ChoiceStatus status) override;

private:
    using Elements = std::vector<Ref<ChoiceElementViewBase>>;
    static void SetAll(const Elements& elements, ChoiceStatus status);

    Elements _ParallelChoicesToSelect;  // what could have been chosen instead
    Elements _UpperChoicesToUpdate, _LowerChoicesToUpdate;
};

// Shows which choices the player took, each time it is looked at. Before there is one, it tells nothing of the story.
class ChoicesChamber final : public Component {
    BOOST_DESCRIBE_CLASS(ChoicesChamber, (Component), (), (),
                         (_elements, _levelMode, _needToImportChoices, _story, _nothingYet))

protected:
    void OnEnabled() override;

private:
    List<Ref<ChoiceElementView>> _elements;
    std::optional<LevelMode> _levelMode;   // the story in which they were taken, unless it is the present one
    bool _needToImportChoices = false;     // for the tools
    Ref<SceneObject> _story, _nothingYet;  // may be left out
};

// Chooses between the stories' choices. Its buttons are bound to OnLevelClick.
class ChoicesLevels final : public Component {
    BOOST_DESCRIBE_CLASS(ChoicesLevels, (Component), (OnLevelClick), (), (_levelButtons, _levelUI))

public:
    void OnLevelClick(int index);

private:
    List<Ref<Button>> _levelButtons;
    List<Ref<SceneObject>> _levelUI;  // what each shows
};
