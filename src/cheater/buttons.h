#pragma once

#include "engine/base/event.h"
#include "engine/base/geometry.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"
#include "engine/reflection/record.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <string>
#include <vector>

class Button;
class Image;
class Text;
class Toggle;

// The buttons of the panel.
namespace Cheater {

// A button that bears a name.
class CheaterButtonSetter : public Component {
    BOOST_DESCRIBE_CLASS(CheaterButtonSetter, (Component), (), (), (_tooltip, _batton))

public:
    virtual void SetName(const std::string& name);  // its object is called so, too
    void SetListener(std::function<void()> listener);
    void RemoveListener();
    bool TryGetButton(Ref<Button>& button) const;  // the one set, or the one on its object

protected:
    Ref<Text> _tooltip;
    Ref<Button> _batton;

private:
    std::vector<Subscription> _listeners;
};

struct ColorTable {
    Color DoneColor, GetColor, UseColor, ClkColor, EnableColor;
};
BOOST_DESCRIBE_STRUCT(ColorTable, (), (DoneColor, GetColor, UseColor, ClkColor, EnableColor))

// What happened last, and where the panel leads back to.
struct SceneInfo {
    std::string BackScene, EventName, SceneName;

    void UpdateParams(const std::vector<std::string>& info);  // the event and its scene
};
BOOST_DESCRIBE_STRUCT(SceneInfo, (), (BackScene, EventName, SceneName))

// One event of a story, in the colour of its kind. Under the pointer it shines together with all those before it,
// unless the player of tests wants a single one.
class CheaterEventButtonSetter final : public CheaterButtonSetter, public IPointerEnter, public IPointerExit {
    BOOST_DESCRIBE_CLASS(CheaterEventButtonSetter, (CheaterButtonSetter), (), (),
                         (Event, Location, _table, _singleOption, _previosSetter))

public:
    std::string Event, Location;

    void SetName(const std::string& name) override;  // "EVENT/LOCATION"
    void SetColor();
    void SetParams(const ColorTable& table, const Ref<Toggle>& singleOption,
                   const Ref<CheaterEventButtonSetter>& previosSetter);
    void SetSelected(bool state);

    void OnPointerEnter(const PointerEvent&) override { SetSelected(true); }
    void OnPointerExit(const PointerEvent&) override { SetSelected(false); }

private:
    ColorTable _table;
    Ref<Toggle> _singleOption;
    Ref<CheaterEventButtonSetter> _previosSetter;

    Ref<Image> _image;
    Color _selectedColor, _normalColor;
};

// A row of the list of saves.
class QuickSaveView final : public Component {
    BOOST_DESCRIBE_CLASS(QuickSaveView, (Component), (), (), (_name, _loadButton, _deleteButton))

public:
    using Listener = std::function<void(QuickSaveView&)>;
    void SetUp(const std::string& name, Listener load, Listener remove);
    std::string Name() const;

private:
    Ref<Text> _name;
    Ref<Button> _loadButton, _deleteButton;
    std::vector<Subscription> _listeners;
};

// Shows the news of one moment.
class CrossPromoCheatButton final : public Component {
    BOOST_DESCRIBE_CLASS(CrossPromoCheatButton, (Component), (), (), (button, text))

public:
    ::Event<const std::string&> OnClick;  // with the moment

    void Initialize(const std::string& placement);
    void Dispose();

private:
    void Click() { OnClick(_placement); }

    Ref<Button> button;
    Ref<Text> text;
    std::string _placement;
};

// Chooses another picture for the game among the device's programs.
class SetIconButton final : public Component {
    BOOST_DESCRIBE_CLASS(SetIconButton, (Component), (), (), (_button, _text, _highlightImage))

public:
    ::Event<const std::string&> OnIconClicked;

    void Init(const std::string& iconName);  // empty: the usual one
    void Highlight(bool isHighlight);
    const std::string& IconName() const { return _iconName; }

protected:
    void OnEnabled() override;

private:
    void OnClick() { OnIconClicked(_iconName); }

    Ref<Button> _button;
    Ref<Text> _text;
    Ref<Image> _highlightImage;
    std::string _iconName;
};

class AlternativeIconsNamesHandler final : public Record {
    BOOST_DESCRIBE_CLASS(AlternativeIconsNamesHandler, (Record), (AlternativeIconsNames), (), ())

public:
    List<std::string> AlternativeIconsNames;
};

}  // namespace Cheater
