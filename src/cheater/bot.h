#pragma once

#include "core/bot_activity.h"
#include "core/singleton.h"
#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/reflection/record.h"

#include <string>
#include <vector>

class Text;
class Toggle;

// What plays the game by itself in the builds of those who make it. This one only knows how it is set up.
namespace Cheater {

class BotSettings final : public Record {
    BOOST_DESCRIBE_CLASS(BotSettings, (Record),
                         (SkipVideo, SkipDialugueChoice, FastMode, SaveScreenshots, GetCollectiblesOnTheWay), (), ())

public:
    bool SkipVideo = false, SkipDialugueChoice = false, FastMode = false, SaveScreenshots = false,
         GetCollectiblesOnTheWay = false;
};

// What is to be done, one list after another.
class EventMap final : public Record {
    BOOST_DESCRIBE_CLASS(EventMap, (Record), (), (), (_events))

public:
    std::vector<std::string>& operator[](int index) { return _events.at(index); }

private:
    List<std::vector<std::string>> _events;
};

class BotController final : public StaticInstance<BotController>, public BotActivity {
    BOOST_DESCRIBE_CLASS(BotController, (StaticInstance<BotController>), (), (),
                         (_skipVideo, _skipDialogueChoice, _fastMode, _saveScreenshots, _getCollectiblesOnTheWay,
                          _createEventList, _eventName, _fakePointer, _settings, _events, _hint, _mgPanel,
                          _stopEventName, _folderName, _scenesWhereBotUnavailable))

public:
    const std::vector<std::vector<std::string>>& Events() const { return _events; }

private:
    Ref<Toggle> _skipVideo, _skipDialogueChoice, _fastMode, _saveScreenshots, _getCollectiblesOnTheWay,
        _createEventList;
    Ref<Text> _eventName;
    Ref<SceneObject> _fakePointer, _hint, _mgPanel;
    Asset<BotSettings> _settings;
    std::string _stopEventName, _folderName;
    List<std::string> _scenesWhereBotUnavailable;

    List<std::vector<std::string>> _events;
};

}  // namespace Cheater
