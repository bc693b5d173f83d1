#pragma once

#include "classic/model/Enums.h"

namespace dezaz::classic {

// The seats of one match, for checking the numbers in a text from another player.
struct SeatRange {
    int count = 0;

    bool Has(int seat) const { return seat >= 0 && seat < count; }
    bool HasOrNobody(int seat) const { return seat == nobody || Has(seat); }
    bool HasOrExpired(int seat) const { return seat == expired || HasOrNobody(seat); }

    bool HasAll(const Seats& seats) const {
        for (const int seat : seats) {
            if (!Has(seat)) return false;
        }
        return true;
    }

    bool HasAllOrNobody(const Seats& seats) const {
        for (const int seat : seats) {
            if (!HasOrNobody(seat)) return false;
        }
        return true;
    }
};

}  // namespace dezaz::classic
