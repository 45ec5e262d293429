import Olvex.UI

// Soft light around its middle. However large it is, it needs few dots.
EffectPicture {
    file: "Effects/Halo"
    sourceSize.width: 120 * Style.sharpness
}
