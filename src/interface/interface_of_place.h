#pragma once

#include <string>

// Brings the interface back as the player goes on in a scene: after the menu, the keepsake room, the shop or the
// credits.
void ShowInterfaceOf(const std::string& scene);
