#pragma once

#include "engine/assets/assets.h"
#include "engine/base/event.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

class CollectibleData;
class FoundList;

// Something small that lies about in a place until it is found: a bottle or a piece of the torn picture.
class CollectiblesPuzzlesController final : public Component, public IPointerDown, public IPressedMeanwhile {
    BOOST_DESCRIBE_CLASS(CollectiblesPuzzlesController, (Component), (MakeObjectInactive), (),
                         (_type, _id, _totalNumberOfItems, _collectibleData))

public:
    Event<> onClicked;  // it has been taken, on an expedition

    const std::string& Type() const { return _type; }
    int ID() const;
    bool IsFound() const;
    bool IsToBeFound() const;  // not in every edition

    void OnPointerDown(const PointerEvent&) override;
    bool IsPressedMeanwhile() const override { return true; }  // nothing that is played knows of it
    void MakeObjectInactive();                                 // its clip "Clicked" has ended

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    FoundList List() const;
    CollectibleData Data() const;  // of a bottle
    bool IsIdValid(const FoundList& list) const;
    void LeaveCloseUps();
    void Tell(const FoundList& list) const;
    void Report(const FoundList& list) const;

    std::string _type = "Collectibles";  // or "SecretRoom"
    int _id = -1;  // its place in that list of content/Finds.json; -1: the first one of this scene

    // For a piece that isn't listed there.
    int _totalNumberOfItems = 0;
    Asset<CollectibleData> _collectibleData;
};
