// The same for what stands on the pitch.
SinImageColor {}
