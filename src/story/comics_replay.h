#pragma once

#include "engine/base/list.h"
#include "interface/items_list_window.h"

class Button;
class ComicsController;
class Text;

// A comic that can be seen again.
class ComicsReplayWindowItem final : public AItemsListWindowItemView {
    BOOST_DESCRIBE_CLASS(ComicsReplayWindowItem, (AItemsListWindowItemView), (), (), (_txtName, _playBtn))

public:
    // By its title in the table "Comics".
    void Initialize(const std::string& id, std::function<void(const std::string&)> onClick);
    void OnPrePooled() override { _onClick = {}; }

protected:
    void OnCreated() override;

private:
    void Play();

    Ref<Text> _txtName;
    Ref<Button> _playBtn;

    std::string _id;
    std::function<void(const std::string&)> _onClick;
};

struct ComicsData {
    std::string Id;
    std::string AssetReference;  // its prefab
    std::string Place, Event;    // with which the story tells it; none: anybody may see it
};
BOOST_DESCRIBE_STRUCT(ComicsData, (), (Id, AssetReference, Place, Event))

// Tells the story's comics again, one at a time.
class ComicsReplayController final : public Component {
    BOOST_DESCRIBE_CLASS(ComicsReplayController, (Component), (Show, Stop), (),
                         (_listWindow, _comicsDatas, _stage, _ambience))

public:
    void Show();
    void Stop();  // before its end

private:
    void Play(const ComicsData& comic);

    Ref<ItemsListWindow> _listWindow;
    List<ComicsData> _comicsDatas;
    Ref<SceneObject> _stage;     // where a comic plays, with the way out of it; may be left out, as the next
    Ref<SceneObject> _ambience;  // a comic ends the sounds of the place, so they begin anew

    Ref<SceneObject> _playing;
};
