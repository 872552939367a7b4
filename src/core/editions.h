#pragma once

#include "engine/base/geometry.h"
#include "engine/objects/component.h"
#include "engine/reflection/record.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <vector>

// The variants in which the game is published. The number is kept in save files.
enum class EditionType { StandardEdition = 0, CollectorsEdition = 1, Port = 100 };
BOOST_DESCRIBE_ENUM(EditionType, StandardEdition, CollectorsEdition, Port)

class EditionConfig : public Record {
    BOOST_DESCRIBE_CLASS(EditionConfig, (Record), (), (), (_currentEdition, _isMoreGamesWindowEnabled))
public:
    EditionType CurrentEdition() const { return _currentEdition; }
    bool IsMoreGamesWindowEnabled() const { return _isMoreGamesWindowEnabled; }

private:
    EditionType _currentEdition = EditionType::StandardEdition;
    bool _isMoreGamesWindowEnabled = false;
};

// The edition that is running, as content/EditionConfig says.
namespace EditionManager {

EditionType CurrentEdition();
bool IsMoreGamesWindowEnabled();
bool IsBonusContentAvailable();  // the bonus chapter and the bonus room
bool IsBonusContentEdition(EditionType edition);

}  // namespace EditionManager

// Switches its object off in some editions.
class EditionDependency : public Component {
    BOOST_DESCRIBE_CLASS(EditionDependency, (Component), (), (), (_editionTypesToHideIn))
protected:
    void OnEnabled() override;

private:
    std::vector<EditionType> _editionTypesToHideIn;
};

// In some editions hides some objects and shows others.
class EditionDependencyManager : public Component {
    BOOST_DESCRIBE_CLASS(EditionDependencyManager, (Component), (), (),
                         (_editionTypesToHideIn, _hideObjects, _showObjects))
protected:
    void OnEnabled() override;

private:
    std::vector<EditionType> _editionTypesToHideIn;
    std::vector<Ref<SceneObject>> _hideObjects, _showObjects;
};

enum class RuntimePlatform { Android, Linux };
BOOST_DESCRIBE_ENUM(RuntimePlatform, Android, Linux)

// Switches its object on or off on one platform.
class PlatformDependentObjectState : public Component {
    BOOST_DESCRIBE_CLASS(PlatformDependentObjectState, (Component), (), (), (_setPlatform, _setState))
protected:
    void OnStarted() override;

private:
    RuntimePlatform _setPlatform = RuntimePlatform::Android;
    bool _setState = false;
};
