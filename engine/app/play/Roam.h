#pragma once

namespace engine {

class Driver;

// Taps, drags, types and shakes at random, often before the answer to the last tap is there. Prefers what lies in front and
// was seldom tapped. Logs what it does; the same seed does the same to the same program.
void roam(Driver&, unsigned seed, int actions);

}
