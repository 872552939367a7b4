#pragma once

#include "engine/base/event.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>
#include <vector>

// A place that remembers what has been done in it, and shows it again when the player comes back.
class AreaController : public Component {
    BOOST_DESCRIBE_CLASS(AreaController, (Component), (), (), ())

public:
    const std::string& AreaName() const { return _areaName; }
    bool IsLoading() const { return _isLoading; }  // until everything done is shown again

protected:
    void LoadEvents(const std::vector<Ref<SceneObject>>& loadingEvents, const std::string& areaName);

    std::string _areaName;
    bool _isLoading = true;
};

// The location that the player is in. The objects listed here are its events, whose names and order are
// written down at the first visit.
class LocationController final : public AreaController {
    BOOST_DESCRIBE_CLASS(LocationController, (AreaController), (), (), (_areaEvents))

public:
    static inline Ref<LocationController> Current;
    static bool IsReady();  // the present scene has one, and it has loaded

    const std::vector<Ref<SceneObject>>& AreaEvents() const { return _areaEvents; }

    void SaveActiveCollectibles() {}
    void SaveActiveEvents() {}

protected:
    void OnCreated() override;
    int CreationOrder() const override { return 100; }

private:
    void SaveEventList() const;

    std::vector<Ref<SceneObject>> _areaEvents;
};
