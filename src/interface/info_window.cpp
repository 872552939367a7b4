#include "interface/info_window.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"

void InfoWindow::OnEnabled() { _okButton->OnClick.Add(this, &InfoWindow::Close); }

void InfoWindow::Show(const std::string& name, const std::string& description) {
    _nameText->SetText(name);
    _descriptionText->SetText(description);
    _infoWindow->SetActive(true);
}

void InfoWindow::Close() { _infoWindow->SetActive(false); }

REGISTER_COMPONENT(InfoWindow);
