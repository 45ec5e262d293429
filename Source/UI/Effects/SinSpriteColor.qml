// A `SinImageColor` for objects on the pitch.
SinImageColor {}
