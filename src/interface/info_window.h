#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

class Button;
class Text;

// Tells something under a headline, until the player says OK.
class InfoWindow final : public Component {
    BOOST_DESCRIBE_CLASS(InfoWindow, (Component), (), (), (_infoWindow, _nameText, _descriptionText, _okButton))

public:
    void Show(const std::string& name, const std::string& description);

protected:
    void OnEnabled() override;

private:
    void Close();

    Ref<SceneObject> _infoWindow;
    Ref<Text> _nameText, _descriptionText;
    Ref<Button> _okButton;
};
