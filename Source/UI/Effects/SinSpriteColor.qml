// A `SinImageColor` for objects on the pitch. Nothing uses it yet.
SinImageColor {}
