#pragma once

namespace Report {

void SetPrinted(bool isPrinted);  // or else only those hear of it who collect it

}  // namespace Report
